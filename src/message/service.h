#pragma once

#include <type_traits>

#include "message/router.h"

// The base class of a service for one of the server's namespaces: a method for each request, and in the
// constructor a handler for each message that the server may send. The handler updates the model and tells of
// it; it draws nothing.
//
//   class BagService : public BaseService {
//    public:
//     BagService() {
//       accept<pb::bag::OnGet>([](const auto& reply) { bagModel->SetItems(reply.items()); });
//       accept<pb::bag::OnUse>();  // only for whoever waits for it
//     }
//     void Use(int prop_id) {
//       pb::bag::Use use;
//       use.set_prop_id(prop_id);
//       request(use);
//     }
//   };
//   inline constexpr The<BagService> bagService;
//
// A screen that waits for the reply uses callServer() (proxy/callserver.h).
class BaseService {
 public:
  BaseService() = default;
  BaseService(const BaseService&) = delete;
  virtual ~BaseService() = default;

  // What was asked for last, such as "bag.Use", for the log.
  std::string action() const { return last_ ? messageName(*last_) : ""; }

  // Waits under the veil that blocks the screen. Only one such wait is possible at a time in the whole game:
  // while one is pending, a further one is logged and dropped, and `done` is never called.
  template <class Reply>
  void rpc_call(std::function<void(const Reply*)> done) {
    router->waits.rpc_call(*Reply::descriptor(), untyped(std::move(done)));
  }

  // Waits while the player goes on; one wait for each type of reply.
  template <class Reply>
  void mark_call(std::function<void(const Reply*)> done) {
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

  // For a request that costs or gives something: sends nothing while the last one of its kind is under way,
  // whose reply then serves for both. `lost` asks for what may have changed when no reply will come.
  template <class Reply>
  bool requestOnce(const google::protobuf::Message& message, const std::function<void()>& lost = nullptr) {
    last_ = message.GetDescriptor();
    return router->requestOnce(message, *Reply::descriptor(), lost);
  }

  // The same where nobody waits for the reply: a tap that comes too early raises the veil until the server
  // has answered. Without a Reply the request has none.
  template <class Reply = void>
  void requestInTurn(const google::protobuf::Message& message, const std::function<void()>& lost = nullptr) {
    last_ = message.GetDescriptor();
    const auto* kind = last_;
    if constexpr (!std::is_void_v<Reply>) kind = Reply::descriptor();
    if (!router->requestOnce(message, *kind, lost)) router->waits.awaitPong();
  }

 private:
  template <class Reply>
  static Waits::Done untyped(std::function<void(const Reply*)> done) {
    return [done = std::move(done)](const google::protobuf::Message* reply) {
      if (done) done(static_cast<const Reply*>(reply));
    };
  }

  const google::protobuf::Descriptor* last_ = nullptr;
};
