/*
 * Builds a login dialog from its description: it creates the pane, lays an edit box over the
 * ground of each entry and connects the buttons. The caller gets the pane and has to add it to the
 * scene itself.
 */
#include "modules/zhanghao/interface/logindialog.h"

#include "engine/editbox.h"
#include "proxy/uimanager.h"

static constexpr float kIconWidth = 50;  // at the left end of a box's ground

static std::shared_ptr<EditBox> addBox(Node& pane, const LoginDialog::Box& box, int longest) {
  const auto ground = pane.get<Node>(box.element);
  const Size size = ground->getContentSize();
  auto edit = EditBox::create({size.width - kIconWidth, size.height});
  edit->setStyle({.size = 20});
  edit->setPlaceholder(box.hint, {.size = 16, .color = {255, 255, 255, 120}});
  edit->setMaxLength(longest);
  edit->setMasked(box.secret);
  edit->setText(box.text);
  // The box is 50 narrower than its ground and moves 25 to the right, so both end at the same
  // right edge and the icon stays free.
  edit->setPosition(ground->getPosition() + Point{kIconWidth / 2, 0});
  ground->getParent()->addChild(edit, 1);
  return edit;
}

std::shared_ptr<Node> newLoginDialog(const LoginDialog& dialog) {
  auto pane = uiManager->CreatePane("zhanghao", dialog.layout);
  align(*pane);
  std::vector<std::shared_ptr<EditBox>> edits;
  for (const auto& box : dialog.boxes) edits.push_back(addBox(*pane, box, dialog.longest));
  for (const auto& [element, tap] : dialog.answers) {
    // The texts are read at the tap, not before, and stand in the order of dialog.boxes, by which
    // `tap` has to index them. The listener shares ownership of the boxes.
    pane->get<Button>(element)->AddListener([edits, tap] {
      LoginDialog::Texts texts;
      for (const auto& edit : edits) texts.push_back(edit->getText());
      tap(texts);
    });
  }
  return pane;
}
