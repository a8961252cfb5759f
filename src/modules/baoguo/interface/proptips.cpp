/*
 * Fills a tips window from the prop's row and, for a prop that can be used directly, wires a
 * counter to it. The chosen number lives in one shared int, which the plus, minus and use buttons
 * all work on. How many are held is read from the bag model again at each tap.
 */
#include "modules/baoguo/interface/proptips.h"

#include <algorithm>

#include "config/zorder.h"
#include "modules/beibao/beibao_m.h"
#include "modules/beibao/beibao_s.h"
#include "modules/zhuangbei/shared/tipswindow.h"
#include "ui/textbutton.h"
#include "util/pictures.h"

void ShowPropTips(int prop_id, std::function<void()> onClose) {
  const Vo_Daoju_Class prop(prop_id);
  const auto tips = openTips("xiaohaopin_tips", std::move(onClose), ZORDER_MAINGAME + 1);
  setDisplayFrame(*tips->get<Sprite>("m_image6"), prop.row->icon);
  tips->get<Label>("biaoti")->setString(say(prop.row->name));
  tips->get<Label>("diaoluo")->setString(say(prop.row->source));
  tips->get<Label>("shuoming")->setString(say(prop.row->describe));

  if (!prop.row->used_direct) {  // but in battles and for spirits
    for (const char* name : {"m_image1", "m_image3", "m_image5", "shuliang", "jianhao", "jiahao", "anniu01"})
      tips->get<Node>(name)->setVisible(false);
    return;
  }

  const auto count = std::make_shared<int>(1);
  const auto change = [window = tips.get(), count, prop_id](int by) {
    const int held = bagModel->GetPropNum(prop_id);
    *count = std::clamp(*count + by, 1, std::max(held, 1));
    window->get<Label>("shuliang")->setString(zarn::format("%d/%d", *count, held));
  };
  change(0);
  tips->get<Button>("jiahao")->AddListener([change] { change(1); });
  tips->get<Button>("jianhao")->AddListener([change] { change(-1); });

  const auto use = tips->get<TextButton>("anniu01");
  use->setString(say("使用"));
  use->AddListener([window = tips.get(), count, prop_id, change] {
    const int held = bagModel->GetPropNum(prop_id);  // an earlier use may have been answered meanwhile
    // With 5 chosen and 3 left, this tap sends nothing: it shows 3/3 and waits for another.
    if (held > 0 && held < *count) return change(0);
    if (held > 0) bagService->reqUseProp(prop_id, *count);
    window->ToClose();
  });
}
