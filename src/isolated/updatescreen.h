#pragma once

#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "config/build.h"
#include "engine/label.h"
#include "engine/sprite.h"
#include "isolated/chain.h"

// Shows the loading picture with a bar while the packages that the configuration document names are installed
// one by one. What has been installed is on record, so a run that is cut off goes on from there.
class UpdateScreen : public Node {
 public:
  using Action = std::function<void()>;

  // Takes the place of all that the running scene shows. `documentRead` is for the statistics; `finish` runs
  // when everything is up to date and the game needs no restart.
  static void show(Action documentRead, Action finish);

  UpdateScreen(Action documentRead, Action finish);

 private:
  void open();
  void download();  // of the configuration document
  void checkVersion();
  void installNext();
  void install(const ChainEntry& package);
  void close();
  void leave();

  void setStatus(const std::string& text) { status_->setString(text); }
  void setProgress(double share, double seconds = 0.25);  // of the whole bar, which glides there
  void showDocumentFailure(int code);
  void showRestart(const std::string& text);
  void after(double seconds, Action next);

  Action documentRead_, finish_;
  Weak<Sprite> bar_;
  Weak<Label> status_;
  float fullScale_ = 1;  // of the bar's picture

  NetworkType network_ = NETWORK_FAILED;
  std::vector<ChainEntry> pending_;
  std::size_t installed_ = 0;  // of them
  bool restart_ = false;
};
