#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/spare/listview.h"
#include "engine/weak.h"
#include "modules/liaotian/liaotian_m.h"

// Two plain lists of chat lines.

// The world channel or the current conversation, in rows as high as their texts.
class GlobalTableView : public ListView {
 public:
  using Select = std::function<void(int role_id)>;

  explicit GlobalTableView(Select onSelect);

  // Both add the lines that are new. Call removeAllItems() when changing from one to the other.
  void refreshViewWorld();
  void refreshViewPlayer();

 private:
  void addLine(const ChatMessage& line, const std::string& ownHeader, const Select& select);

  Select onSelect_;
};

// Private lines in rows of one height, each with a menu. While it is empty it asks for good manners.
class PersonalTableView : public ListView {
 public:
  explicit PersonalTableView(float width);

  void addMsgItem(const ChatMessage& line);

 private:
  void openMenu();

  Weak<Node> warning_, menu_;
};
