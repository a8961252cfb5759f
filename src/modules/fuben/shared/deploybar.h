#pragma once

#include <functional>
#include <map>
#include <string>

#include "engine/layer.h"
#include "modules/fuben/events.h"

class DeployGrid;
class MercenaryPicker;

// The three places beside the hero, two for mercenaries and one for a spirit. A tap fills a place or empties
// it. The copy team is the server's and costs nothing; the raid team is paid for and lasts one raid.
//
// It stands at the middle of the screen's lower edge until it is moved. Its host passes the replies on:
//
//   bar_ = std::make_shared<DeployBar>(TYPE_COYP_PLUNDER);
//   on(Event::EVENT_DEPLOY_ONGETDM, [this](const DeploySlot& slot) { bar_->RefreshDeploy(slot); });
class DeployBar : public Layer {
 public:
  explicit DeployBar(int team);

  void RefreshDeploy(const DeploySlot& slot);  // one of the other team is ignored; an id of 0 empties it
  void show();                                 // from the models
  // When a raid begins: tells the server who was withdrawn, or the rival would read that he was there.
  void dismissWithdrawn();

  // For the tutorial; null when there is none.
  std::shared_ptr<Node> GetDeployGrid(int number) const;  // 1 to 3
  std::shared_ptr<MercenaryPicker> picker() const;

 private:
  bool isRaid() const;
  int occupant(int pos) const;
  void selectGrid(int pos);
  void withdraw(int pos);
  bool takeBack(int pos, int id);
  void selectMercenary(int pos, int uid);
  void deployMercenary(int pos, int uid);
  void deploySpirit(int id);
  bool canPayOrWarn(double cost) const;
  void afterPaying(double cost, const std::string& question, const std::function<void()>& send);
  std::function<void()> reserve(int pos, int id) const;  // returns a function that undoes it

  const int team_;
  std::map<int, std::shared_ptr<DeployGrid>> grids_;  // by place
  std::map<int, int> paid_;                           // by place: whom the server has in the raid's team
  Weak<MercenaryPicker> picker_;
};
