#pragma once

#include <map>
#include <memory>
#include <string>

#include "engine/layer.h"
#include "engine/the.h"

struct Layout;
struct LiteFrameOptions;

// What every layout builds: a piece of a screen, or a whole window.
using Pane = Layer;

// The panes of the game by directory and name. Each is a file, resource/layout/<directory>/<name>.json, or in
// the directory's folder spare/ when no screen shows it.
//
//   auto pane = layouts->create("tongyong", "common_ziyuan");
//   pane->get<Label>("shuzi")->setString("120");
//   auto window = layouts->create<LiteFrame>("baoguo", "resources_resources");
class Layouts {
 public:
  template <class Root = Pane>
  std::shared_ptr<Root> create(const std::string& directory, const std::string& name) {
    auto root = std::dynamic_pointer_cast<Root>(create(get(directory, name), name));
    if (!root) throw std::logic_error("the layout " + name + " is of another kind");
    return root;
  }

  std::shared_ptr<Pane> create(const Layout& layout, const std::string& name);
  void fill(Pane& root, const Layout& layout, const std::string& name);  // a root that is there already

  // A pane from the files as they are now, filled with its samples as the game will fill it.
  std::shared_ptr<Pane> preview(const std::string& directory, const std::string& name);
  bool showsSamples() const { return samples_; }

  const Layout& get(const std::string& directory, const std::string& name);  // read once
  void drop() { layouts_.clear(); }                                          // until now

 private:
  std::map<std::string, std::shared_ptr<const Layout>> layouts_;
  int depth_ = 0;  // of panes in panes
  bool samples_ = false;
};

inline constexpr The<Layouts> layouts;

LiteFrameOptions frameOf(const Layout& layout);  // of a window
