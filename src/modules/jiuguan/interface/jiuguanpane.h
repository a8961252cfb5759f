#pragma once

#include <pump.pb.h>

#include "modules/jiuguan/interface/cardtable.h"
#include "ui/basepane.h"
#include "ui/tabgroup.h"
#include "zarn/subject.h"

// The tavern: the card flip, drawn from the model, and the handbook of all mercenaries on a second tab. It
// reports the player's taps as the OP_PUMP_CLICK events.
class TavernPane : public BaseWindow, public subject {
 public:
  TavernPane();

  void updatePane();  // also offers the prize again if the player has not moved on from a won stage
  void updatePaneOnSeeCard(int pos);
  void successToSeal();
  void openSealPane(int price);

  // Locks the taps until the next reply. If none comes, the window asks for the whole state.
  void awaitReply();
  void refused();  // a request, which may have been this window's

  Weak<Node> firstHiddenCard() const;  // or else the first; null before the first state

 private:
  // Taps on cards, portraits and buttons count only while it is ready.
  enum class Phase { ready, waiting, flipping, prize };

  void enter(Phase phase);
  std::function<void()> whenReady(std::function<void()> tap);
  void showTab(bool library);
  void drawPartners();
  void drawButtons();
  void drawFlipPrice();
  void askToEndTurn();
  void play_effect(const pb::pump::Card& card);
  void openMerPane(const pb::pump::Card& card);

  const Weak<Node> panel_ = get<Node>("zipane01");
  const CardTable cards_;
  TabGroup tabs_;
  Weak<Node> library_, prize_;
  Phase phase_ = Phase::ready;
  ActionHandle timeLimit_ = 0;
  bool hasState_ = false;
};
