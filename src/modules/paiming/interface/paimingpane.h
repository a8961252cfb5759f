#pragma once

#include <map>

#include "engine/weak.h"
#include "modules/paiming/paiming_m.h"
#include "ui/basepane.h"

// The four rankings under their tabs. Each list is asked for once, when it is first shown.
class RankingWindow : public BaseWindow {
 public:
  RankingWindow();

  void Receive(RankPage page);  // dropped unless the window waits for this list

 private:
  struct List;

  void choose(RankKind kind, bool whole);
  void showTabs();
  void ask();
  void show(const RankPage& page);
  void showHeader(const RankPage* page);

  const List* list_ = nullptr;  // the chosen one
  std::map<const List*, RankPage> pages_;
  Weak<Node> mask_;
};
