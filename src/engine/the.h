#pragma once

#include <functional>
#include <memory>
#include <stdexcept>
#include <typeinfo>
#include <utility>
#include <vector>

// The running game's one object of class T. A line below the class gives it its name:
//
//   inline constexpr The<Clock> clock;      clock->now()
//
// The object itself belongs to an Owner; between two owners there is none, and using the name is an error.
template <class T>
class The {
 public:
  T* operator->() const { return &get(); }
  T& operator*() const { return get(); }
  explicit operator bool() const { return object != nullptr; }

 private:
  friend class Owner;

  static T& get() {
    if (!object) throw std::logic_error(std::string("no ") + typeid(T).name() + " exists now");
    return *object;
  }

  static inline T* object = nullptr;
};

// Makes the singletons in the order asked for and destroys them in reverse. A test makes an owner of its own,
// so nothing outlives a test.
class Owner {
 public:
  Owner() = default;
  Owner(const Owner&) = delete;
  ~Owner() {
    while (!undo_.empty()) {
      undo_.back()();
      undo_.pop_back();
    }
  }

  template <class T, class... Args>
  T& make(Args&&... args) {
    if (The<T>::object) throw std::logic_error(std::string("a second ") + typeid(T).name());
    auto object = std::make_shared<T>(std::forward<Args>(args)...);
    The<T>::object = object.get();
    undo_.push_back([object]() mutable {
      object.reset();
      The<T>::object = nullptr;
    });
    return *The<T>::object;
  }

 private:
  std::vector<std::function<void()>> undo_;
};
