/*
 * Shows what a gem is made of and starts its making. MainShow filters out the gems that cannot be
 * composed, so the constructor can rely on a gem of the level below. The constructor draws source,
 * recipe and product, and showInput compares each ingredient with the amount needed and disables
 * the button when one falls short. The request is sent without waiting for its answer.
 */
#include "modules/zhuangbei/interface/zhuangbei_gemcompose.h"

#include <algorithm>

#include "config/color.h"
#include "config/zorder.h"
#include "modules/baoguo/shared/gemtips.h"
#include "modules/zhuangbei/zhuangbei_m.h"
#include "modules/zhuangbei/zhuangbei_s.h"
#include "proxy/animationproxy.h"
#include "proxy/resourceproxy.h"
#include "ui/textbutton.h"
#include "util/iconmanager.h"
#include "util/pictures.h"

static void showGem(Sprite& icon, Label& name, Node& attribute, const Vo_Baoshi_Class& gem) {
  setDisplayFrame(icon, gem.GetIconFileName());
  name.setString(say(gem.row->name));
  setDisplayFrame(*attribute.get<Sprite>("m_commonSprite0"), IconManager::GetAttrIcon(gem.row->add.name));
  attribute.get<Label>("strokelabel1")->setString(zarn::format("+%s", gem.row->add.amount));
  attribute.get<Label>("strokelabel1")->setColor(config_color_yellow1);
}

// The result is empty when no window opens, which callers must expect. An unknown id is turned
// away before a gem is built from it. The pictures of the module are loaded before the window,
// whose constructor uses them.
Weak<GemComposer> GemComposer::MainShow(int product) {
  if (!data::gem().find(product)) return {};
  const Vo_Baoshi_Class gem(product);
  if (gem.row->level == 1 || !gem.GetNextGem()) {
    ShowGemTips(product);
    return {};
  }
  resourceProxy->LoadResourceByModule("zhuangbei");
  return openWindow<GemComposer>(ZORDER_MANOR, product);
}

// The source is the gem with the id before the product's, so 205 is made from 204. The recipe goes
// by level and not by gem: each product of level 5 needs rune 5.
GemComposer::GemComposer(int product) : BaseWindow("zhuangbei", "manor_blacksmith_gemsynthetic") {
  const Vo_Baoshi_Class made(product), source(product - 1);
  const int recipe = made.row->level;
  const Row<data::RuneRow> rune = data::rune().find(recipe);
  showGem(*get<Sprite>("m_commonSprite0"), *get<Label>("strokelabel7"), *get<Node>("subpane1"), source);
  showGem(*get<Sprite>("m_commonSprite2"), *get<Label>("strokelabel5"), *get<Node>("subpane2"), made);
  setDisplayFrame(*get<Sprite>("m_commonSprite1"), IconManager::GetRuneIcon(rune->icon));
  get<Label>("strokelabel6")->setString(say(rune->name));

  const int gems = equipModel->GetGemCount(source.id), runes = equipModel->GetRuneCount(recipe);
  // The two icons turn grey under different conditions: gems only when there are none, recipes as
  // soon as they are too few. With 2 of 3 held, the gem keeps its colour and the recipe loses it.
  showInput({"m_commonSprite0", "strokelabel2", "effect1", gems, made.row->gem_num, gems == 0});
  showInput(
      {"m_commonSprite1", "strokelabel3", "effect2", runes, made.row->rune_num, runes < made.row->rune_num});
  get<Sprite>("effect2")->setFlipX(true);

  get<Button>("cailiao")->AddListener([id = source.id] { ShowGemTips(id); });
  get<Button>("peifang")->AddListener([recipe] { ShowRuneTips(recipe); });
  get<Button>("chengpin")->AddListener([product] { ShowGemTips(product); });
  // There is no check of the amounts here, because showInput has disabled the button if either is
  // short.
  get<TextButton>("textbutton1")->AddListener([this, gem = source.id, recipe] {
    equipService->FusionGem(gem, recipe);
    ToClose();
  });
}

// The count is capped at the need, so 7 held of 3 reads 3/3. One short ingredient disables the
// button and the other never enables it again, so the order of the two calls does not matter.
void GemComposer::showInput(const Input& input) {
  const bool enough = input.held >= input.needed;
  const auto count = get<Label>(input.count);
  count->setString(zarn::format("%d/%d", std::min(input.held, input.needed), input.needed));
  count->setColor(enough ? config_color_green1 : config_color_red1);
  get<Node>(input.icon)->setGray(input.grey);
  if (!enough) return get<TextButton>("textbutton1")->setEnabled(false);
  AnimationProxy::Play(*get<Sprite>(input.glow), "common_compose_effect", {.times = AnimationProxy::forever});
}
