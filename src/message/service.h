#pragma once

#include <type_traits>

#include "message/router.h"

// The base class of a service for one of the server's namespaces: a method for each request, and in the
// constructor a handler for each message that the server may send. The handler updates the model and tells of
// it; it draws nothing.
//
//   BagService::BagService() {
//     accept<pb::bag::OnGet>([](const auto& reply) { bagModel->SetPropList(reply); });
//     accept<pb::bag::OnUse>(onUse);
//   }
//   void BagService::reqPropList() { request(pb::bag::Get()); }
//   void BagService::reqUseProp(int prop_id, int use_num) {
//     pb::bag::Use use;
//     use.set_prop_id(prop_id);
//     use.set_use_num(use_num);
//     requestInTurn<pb::bag::OnUse>(use, [this] { reqPropList(); });
//   }
//
// request() is for questions. What costs or gives something is an order (message/orders.h): requestStart() if
// it begins something, requestOnce() where somebody waits for the reply, usually with callServer()
// (proxy/callserver.h), else requestInTurn().
class BaseService {
 public:
  BaseService() = default;
  BaseService(const BaseService&) = delete;
  virtual ~BaseService() = default;

  // What was asked for last, such as "bag.Use", for the log.
  std::string action() const { return last_ ? messageName(*last_) : ""; }

  template <class Reply>
  using Done = std::function<void(const Reply* reply, Outcome outcome)>;

  // Waits under the veil that blocks the screen. Only one such wait is possible at a time in the whole game:
  // while one is pending, a further one is logged and dropped, and `done` is never called.
  template <class Reply>
  void rpc_call(Done<Reply> done) {
    router->waits.rpc_call(*Reply::descriptor(), untyped(std::move(done)));
  }

  // Waits while the player goes on; one wait for each type of reply.
  template <class Reply>
  void mark_call(Done<Reply> done) {
    router->waits.mark_call(*Reply::descriptor(), untyped(std::move(done)));
  }

 protected:
  template <class Reply>
  void accept(std::function<void(const Reply&)> handler) {
    router->accept(std::move(handler));
  }

  // Messages that need nothing done, such as replies that only reach those who wait.
  template <class... Replies>
  void accept() {
    (router->accept<Replies>(nullptr), ...);
  }

  void request(const google::protobuf::Message& message) {
    last_ = message.GetDescriptor();
    router->request(message);
  }

  // Sends nothing, and is false, while the same order is under way, whose reply then serves for both. `lost`
  // is called when no reply will come.
  template <class Reply>
  bool requestOnce(const google::protobuf::Message& message, const std::function<void()>& lost = nullptr) {
    last_ = message.GetDescriptor();
    return router->order(message, *Reply::descriptor(), lost);
  }

  // For what begins something: a fight, or the sight of a rival. Of a namespace's starts only the last one
  // counts, so it alone is held back when it comes again, and its reply alone, however late, reaches `begin`.
  template <class Reply>
  void requestStart(const google::protobuf::Message& message, std::function<void(const Reply&)> begin) {
    requestOnce<Reply>(message);
    router->orders.start(
        [begin = std::move(begin)](const auto* reply, Outcome) { begin(static_cast<const Reply&>(*reply)); });
  }

  // A tap that repeats the order too early raises the veil until the server has answered. When no reply will
  // come, the player is told, and `refresh` asks for what may have changed. Without a Reply there is none.
  template <class Reply = void>
  void requestInTurn(const google::protobuf::Message& message,
                     const std::function<void()>& refresh = nullptr) {
    last_ = message.GetDescriptor();
    const auto* reply = last_;
    if constexpr (!std::is_void_v<Reply>) reply = Reply::descriptor();
    const auto lost = [refresh] {
      router->tellFailure(kLost);
      if (refresh) refresh();
    };
    if (!router->order(message, *reply, lost)) router->waits.rpc_call(*reply, [](auto...) {});
  }

 private:
  template <class Reply>
  static Waits::Done untyped(Done<Reply> done) {
    return [done = std::move(done)](const google::protobuf::Message* reply, Outcome outcome) {
      if (done) done(static_cast<const Reply*>(reply), outcome);
    };
  }

  const google::protobuf::Descriptor* last_ = nullptr;
};
