#pragma once

#include <functional>
#include <map>
#include <set>
#include <string>
#include <vector>

#include "engine/the.h"

// Loads and frees what pictures come from: sprite sheets and the skeletons of figures. What is loaded already
// isn't loaded again.
//
// A change of scene first says what it will need, and gets it behind the loading scene:
//
//   resourceProxy->LoadStart();
//   resourceProxy->LoadResourceByModule("zhandou");
//   sceneProxy->ReplaceScene({.initScene = [] { ... }});
class ResourceProxy {
 public:
  ResourceProxy();

  void LoadStart();  // from now on what is asked for is only announced
  bool LoadEnd();    // loads one of the announced, skeletons first; true when none was left

  void LoadResourceByModule(const std::string& module);  // a row of cfg_res()
  void UnloadResourceByModule(const std::string& module);
  void LoadMapResource(const std::string& map, int count);  // "map/senlin_01.plist" and so on
  void UnloadMapResource(const std::string& map, int count);
  void LoadPlist(const std::string& sheet) { sheets_.load(sheet, direct_); }  // "ui/common.plist"
  void LoadCharacterResource(const std::string& name) { skeletons_.load(name, direct_); }
  void UnLoadCharacterResource(const std::string& name) { skeletons_.free(name); }

  // One more skeleton from the folder of `name`, at once. It goes with that one, and not before it.
  void LoadChildCharacterResource(const std::string& name, const std::string& child);
  void UnLoadChildCharacterResource(const std::string& name);

  // Frees all that isn't announced, except between the parts of a copy.
  void ClearAllResource();
  bool GetIsSubCopy() const { return subCopy_; }
  void SetIsSubCopy(bool subCopy) { subCopy_ = subCopy; }

  // Free everything, also what is announced, and also between the parts of a copy.
  void ClearAllPlistResource() { sheets_.freeAllBut({}); }
  void ClearAllCharacterResource() { skeletons_.freeAllBut({}); }

  bool GetLoadResourceDirect() const { return direct_; }  // false between LoadStart() and LoadEnd()
  void SetLoadResourceDirect(bool direct) { direct_ = direct; }

  // While it lives, what is asked for is loaded at once, whatever is being announced.
  class AtOnce {
   public:
    AtOnce();
    AtOnce(const AtOnce&) = delete;
    ~AtOnce();

   private:
    bool before_;
  };

  // How many times each was really loaded.
  struct Loads {
    std::map<std::string, int> sheets, skeletons;
  };
  Loads GetRecodeRes() const { return {sheets_.loads, skeletons_.loads}; }

 private:
  // One kind of resource, by name.
  struct Shelf {
    std::function<void(const std::string&)> fetch, drop;
    std::set<std::string> loaded = {};
    std::vector<std::string> announced = {};
    std::map<std::string, int> loads = {};

    void load(const std::string& name, bool now);
    void free(const std::string& name);
    bool loadAnnounced();  // one of them
    void freeAllBut(const std::vector<std::string>& kept);
  };

  void freeSkeleton(const std::string& name);

  Shelf sheets_, skeletons_;
  std::map<std::string, std::string> children_;  // by the skeleton in whose folder they lie
  bool direct_ = true, subCopy_ = false;
};

inline constexpr The<ResourceProxy> resourceProxy;
