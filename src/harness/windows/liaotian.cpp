/*
 * Shows the spare chat lists, each hung in a small frame of its own, and the personal page of the
 * real chat pane. The personal list is filled from the conversation that chatModel already holds.
 */
#include "config/zorder.h"
#include "harness/windows.h"
#include "modules/liaotian/interface/liaotianpane.h"
#include "modules/liaotian/liaotian_s.h"
#include "modules/liaotian/spare/chatlists.h"
#include "proxy/uimanager.h"

namespace {

void show(const std::shared_ptr<Node>& list) {
  const auto frame = LiteFrame::create({.width = 640, .height = 440});
  list->setPosition(30, 30);
  frame->containLayer->addChild(list);
  align(*frame);
  gameQueries->currentScene()->addChild(frame, ZORDER_MANOR);
}

// The refresh method is a template argument, so the world and the private list share this code and
// each still fits the plain function pointer of HarnessWindow.
template <void (GlobalTableView::*refresh)()>
void showGlobalList() {
  const auto list = std::make_shared<GlobalTableView>([](int role_id) { chatModel->SetTalkTarget(role_id); });
  (*list.*refresh)();
  show(list);
}

void showPersonalList() {
  const auto list = std::make_shared<PersonalTableView>(390);
  // Without a talk target the conversation of id 0 is asked for.
  for (const ChatMessage& line : chatModel->conversation(chatModel->GetTalkTarget().value_or(0)))
    list->addMsgItem(line);
  show(list);
}

}  // namespace

HarnessWindows liaotianWindows() {
  // The entry chat-answer opens nothing: it sends "hello" through the chat service.
  return {
      {"chat-world-list", showGlobalList<&GlobalTableView::refreshViewWorld>},
      {"chat-private-list", showGlobalList<&GlobalTableView::refreshViewPlayer>},
      {"chat-personal-list", showPersonalList},
      {"chat-personal-page", [] { openWindow<ChatPane>(ZORDER_MANOR)->showPage(ChatPane::Page::personal); }},
      {"chat-answer", [] { chatService->SendPlayerMessage("hello"); }}};
}
