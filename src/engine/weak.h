#pragma once

#include <memory>
#include <stdexcept>
#include <utility>

// A handle on a node that somebody else owns, usually the scene. It is false once the node has been removed;
// using it when the node is gone is an error that names itself, never a crash.
template <class T>
class Weak {
 public:
  Weak() = default;
  Weak(std::nullptr_t) {}
  template <class U>
  Weak(const std::shared_ptr<U>& node) : node_(node) {}
  template <class U>
  Weak(const Weak<U>& other) : node_(other.lock()) {}

  explicit operator bool() const { return lock() != nullptr; }
  std::shared_ptr<T> lock() const {
    auto node = node_.lock();
    return node && !node->isRemoved() ? node : nullptr;
  }

  // The node lives at least as long as the call that is made through the arrow.
  std::shared_ptr<T> operator->() const {
    auto node = node_.lock();
    if (!node) throw std::logic_error("a node was used after it had been removed");
    return node;
  }

  friend bool operator==(const Weak& a, const Weak& b) { return a.lock() == b.lock(); }

 private:
  std::weak_ptr<T> node_;
};

// A function that does nothing once `node` is gone, for calls that may come after a screen has closed. It may
// be made in the node's constructor.
//
//   timers->once(3, whileAlive(this, [this] { blink(); }));
template <class Node, class Function>
auto whileAlive(Node* node, Function function) {
  if constexpr (requires { node->lifetime(); }) {
    return [node, lifetime = node->lifetime(), function = std::move(function)](auto&&... args) mutable {
      if (lifetime.expired() || node->isRemoved()) return;
      const auto kept = node->weak_from_this().lock();
      function(std::forward<decltype(args)>(args)...);
    };
  } else {
    if (node->weak_from_this().expired()) throw std::logic_error("whileAlive: nothing owns the object yet");
    return [weak = node->weak_from_this(), function = std::move(function)](auto&&... args) mutable {
      if (const auto kept = weak.lock()) function(std::forward<decltype(args)>(args)...);
    };
  }
}
