#pragma once

#include <deque>
#include <string>

#include "engine/the.h"
#include "json.h"

// What has passed: messages of the game by their names, web requests as "center.login".
class Journal {
 public:
  Journal();

  void received(const std::string& name, const Json& fields);
  void sent(const std::string& name, const Json& fields) const { print("<-", name, fields); }
  bool isOpen() const { return open_; }  // without a log, sent() has nothing to do
  void clear() {
    received_.clear();
    size_ = 0;
  }

 private:
  struct Entry {
    std::string name;
    Json fields;
    std::size_t size = 0;  // of the fields as a text
  };

  bool got(const std::string& what);
  static void print(const char* direction, const std::string& name, const Json& fields);

  std::deque<Entry> received_;
  std::size_t size_ = 0;  // of them all
  bool open_ = false;
};

inline constexpr The<Journal> journal;

// Throws for the name of something that nobody can send, since an order would wait for it for ever.
void checkName(const std::string& name);
