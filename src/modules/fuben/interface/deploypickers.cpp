/*
 * Lets the player pick one head from a list and reports it through the callbacks in DeployPick.
 * The window keeps its own candidates and a selected id; a tap changes that id, which redraws the
 * list and switches the buttons. pickSpirit merely converts the hero's spirits into candidates and
 * opens the same window.
 */
#include "modules/fuben/interface/deploypickers.h"

#include "config/kinds.h"
#include "config/zorder.h"
#include "formula/wholepart.h"
#include "modules/gongyong/shared/rewardcell.h"
#include "modules/juese/juese_m.h"
#include "proxy/uimanager.h"

namespace {

constexpr float kPortraitSide = 74;

class HeadPicker : public BaseWindow {
 public:
  HeadPicker(const std::string& heading, std::vector<DeployCandidate> candidates, DeployPick pick)
      : BaseWindow("lueduo", "plunder_battle"), candidates_(std::move(candidates)), pick_(std::move(pick)) {
    get<Label>("strokelabel1")->setString(heading);
    get<Node>("kong")->setVisible(candidates_.empty());
    get<Button>("textbutton2")->AddListener([this] { pick_.info(selected_); });
    get<Button>("textbutton1")->AddListener([this] {
      // Choosing closes the window first, whereas asking for information leaves it open with the
      // selection kept.
      CloseFrame();
      pick_.choose(selected_);
    });
    list_->AddCell({.total = static_cast<int>(candidates_.size()),
                    .update = [this](Node& cell, int index, auto&) { show(cell, candidates_[index]); },
                    .tap = [this](Node&, int index, auto&) { select(candidates_[index].id); },
                    .atStart = true});
    // Starts with nobody selected. It comes after AddCell because select() also redraws the list.
    select(0);
  }

 private:
  void show(Node& cell, const DeployCandidate& candidate) const {
    showIcon(*cell.get<Sprite>("m_commonSprite0"), candidate.portrait, kPortraitSide);
    cell.get<Node>("m_commonSprite1")->setVisible(candidate.id == selected_);
    cell.get<Label>("mingzi")->setString(candidate.name);
    cell.get<Label>("xingshu")->setString(std::to_string(candidate.stars));
    const bool costs = pick_.team == TYPE_COYP_PLUNDER;
    // The one already paid for shows 0, others the whole part of their cost. Outside a raid the
    // label is blank.
    const int cost = candidate.id == pick_.paid ? 0 : wholePart(candidate.cost);
    cell.get<Node>("m_commonSprite2")->setVisible(costs);
    cell.get<Label>("feiyong")->setString(costs ? std::to_string(cost) : "");
  }

  // Id 0 means no selection and disables both buttons, so a candidate must have another id to be
  // choosable.
  void select(int id) {
    selected_ = id;
    for (const char* button : {"textbutton1", "textbutton2"}) get<Button>(button)->setEnabled(id != 0);
    list_->DoUpdate();
  }

  const std::vector<DeployCandidate> candidates_;
  const DeployPick pick_;
  const Weak<CustomTableView> list_ = get<CustomTableView>("customtableview1");
  int selected_ = 0;
};

}  // namespace

void pickHead(const std::string& heading, std::vector<DeployCandidate> candidates, const DeployPick& pick) {
  openWindow<HeadPicker>(ZORDER_MANOR, heading, std::move(candidates), pick);
}

void pickSpirit(const DeployPick& pick) {
  std::vector<DeployCandidate> spirits;
  for (const auto& [id, spirit] : roleModel->GetCurrentRole().spirits)
    spirits.push_back(
        {id, say(spirit.row->name), spirit.GetIconName(), spirit.level, spirit.GetDeployCost()});
  pickHead(say("选择上阵精灵"), std::move(spirits), pick);
}
