/*
 * Compares the text of source files with the layouts. Regular expressions find where panes are
 * created, where elements are asked for by type and path, and where pictures are named; the paths
 * are then looked up among nodes built from the layouts. knownElements() builds the layouts once
 * for all files, and a Source handles one file. There findPanes() has to run before checkPaths(),
 * which judges a request by the panes found and falls back to all layouts if there are none. The
 * faults of the files end up in one list.
 */
#include <algorithm>
#include <map>
#include <regex>
#include <set>

#include "data/cells.h"
#include "engine/files.h"
#include "engine/filesbelow.h"
#include "engine/log.h"
#include "engine/nineslice.h"
#include "harness/layouts/check.h"
#include "harness/layouts/files.h"
#include "ui/controls.h"
#include "ui/customtableview.h"
#include "ui/layout.h"
#include "ui/layouts.h"
#include "ui/loadingbar.h"
#include "ui/starshow.h"
#include "ui/textbutton.h"
#include "ui/timeshow.h"

namespace {

// The cast accepts derived classes too, so a request for a base class is met by anything built on
// it.
template <class T>
bool is(const Node& element) {
  return dynamic_cast<const T*>(&element);
}

using Is = bool (*)(const Node&);

// Requests for a type that isn't in this table go unchecked: classNamed() gives null and
// checkPaths() passes over them.
constexpr std::pair<std::string_view, Is> kClasses[] = {
    {"Node", [](const Node&) { return true; }},
    {"Pane", is<Pane>},
    {"Label", is<Label>},
    {"Sprite", is<Sprite>},
    {"NineSlice", is<NineSlice>},
    {"MenuItem", is<MenuItem>},
    {"Button", is<Button>},
    {"ButtonD", is<ButtonD>},
    {"PushButton", is<PushButton>},
    {"ToggleButton", is<ToggleButton>},
    {"TextButton", is<TextButton>},
    {"LoadingBar", is<LoadingBar>},
    {"ResourceCount", is<ResourceCount>},
    {"TimeShow", is<TimeShow>},
    {"StarShow", is<StarShow>},
    {"NumberStepper", is<NumberStepper>},
    {"CustomTableView", is<CustomTableView>},
};

// Null for an unknown kind of element.
Is classNamed(std::string_view name) {
  for (const auto& [known, isOne] : kClasses) {
    if (known == name) return isOne;
  }
  return nullptr;
}

// Every element of a pane, by its whole path.
using Elements = std::map<std::string, std::shared_ptr<Node>>;

void collect(const Node& node, const std::string& path, Elements& elements) {
  for (const auto& child : node.getChildren()) {
    const std::string& name = child->getName();
    // Of two siblings with the same name the later one stays in the map.
    if (!name.empty()) elements[path + name] = child;
    // A node without a name adds nothing to the path: a child "b" of a nameless node in "a" is
    // "a.b".
    collect(*child, name.empty() ? path : path + name + ".", elements);
    const auto list = std::dynamic_pointer_cast<CustomTableView>(child);
    // A new item is made just to learn the names within it; the shared pointers in the map keep
    // its named nodes alive.
    if (list && list->newItem) collect(*list->newItem(), path + name + ".", elements);
  }
}

// Also those that are attached to another element go by their own names, and a list has what its items have.
void addOwn(const std::vector<Layout::Element>& own, const Pane& pane, Elements& elements) {
  for (const auto& element : own) {
    // try_emplace() leaves a path that collect() has already found as it is.
    if (!element.name.empty()) elements.try_emplace(element.name, pane.find(element.name));
    addOwn(element.group, pane, elements);
    const auto list = std::dynamic_pointer_cast<CustomTableView>(pane.find(element.name));
    if (list && list->newItem) collect(*list->newItem(), element.name + ".", elements);
  }
}

// Throws when the layout can't be built, which both callers catch.
Elements elementsOf(const std::string& directory, const std::string& name) {
  const auto pane = layouts->create(directory, name);
  Elements elements;
  collect(*pane, "", elements);
  addOwn(layouts->get(directory, name).elements, *pane, elements);
  return elements;
}

// All layouts. What follows from the fault of a broken one is not told: checkLayouts() tells of the fault.
struct Known {
  Elements elements;             // behind the names of their layouts
  std::set<std::string> broken;  // "tongyong/common_ziyuan"
  data::Json pictures = data::Json::parse(files->read("resource/frames.json").value_or("{}"));
};

Known knownElements() {
  Known known;
  // Silences the log while broken layouts are tried; the earlier sink is put back after the loop.
  const LogSink log = setLogSink([](std::string_view) {});
  for (const auto& [directory, name] : layoutFiles()) {
    try {
      // elementsOf() finishes before the first entry is added, so a layout that throws leaves
      // nothing half listed. A key reads like "harness.shop.liebiao".
      for (const auto& [path, node] : elementsOf(directory, name))
        known.elements[directory + "." + name + "." + path] = node;
    } catch (const std::exception&) {
      known.broken.insert(directory + "/" + name);
    }
  }
  setLogSink(log);
  return known;
}

// pane = uiManager->CreatePane("tongyong", "common_ziyuan"), or BaseWindow("harness", "shop")
struct Created {
  // An offset into the code without its comments, comparable with the position of a request.
  std::ptrdiff_t at;
  std::string variable, layout;
  Elements elements;
  bool broken = false;
};

class Source {
 public:
  Source(const std::filesystem::path& file, const Known& known, std::vector<std::string>& faults)
      : file_(file.string()), code_(readFile(file).value_or("")), known_(known), faults_(faults) {
    static const std::regex comment(R"((^|\s)//[^\n]*)");  // whose examples don't count
    // The newline after a comment is not matched, and "$1" restores the whitespace before it,
    // which may be a newline as well. The line numbers in tell() depend on this. As whitespace has
    // to come first, a "//" inside a string such as an address stays.
    code_ = std::regex_replace(code_, comment, "$1");
  }

  void check() {
    findPanes();
    checkPaths();
    checkPictures();
  }

 private:
  void tell(std::ptrdiff_t at, const std::string& fault) {
    const auto line = std::count(code_.begin(), code_.begin() + at, '\n') + 1;
    faults_.push_back(file_ + ":" + std::to_string(line) + ": " + fault);
  }

  void findPanes() {
    // The groups are the variable, if the pane is assigned to one, then the directory and the
    // name. Only literal strings match, so a pane whose name is computed isn't recorded.
    static const std::regex creation(
        R"re((?:(\w+)\s*=\s*)?(?:uiManager->CreatePane|layouts->create|BaseWindow|ManorWindow|openDialog|BaseCustomPane)(?:<\w+>)?\(\s*"(\w+)"(?:\)|,\s*"(\w+)"))re");
    for (std::sregex_iterator found(code_.begin(), code_.end(), creation), end; found != end; ++found) {
      // With a single string the directory serves as the name too: BaseWindow("shop") means
      // shop/shop.
      const std::string directory = (*found)[2], name = (*found)[3].matched ? (*found)[3] : (*found)[2];
      Created pane{found->position(), (*found)[1], directory + "/" + name};
      // A broken layout is still recorded, without elements, so that requests to it are passed
      // over rather than told as missing.
      pane.broken = known_.broken.contains(pane.layout);
      try {
        if (!pane.broken) pane.elements = elementsOf(directory, name);
        panes_.push_back(std::move(pane));
      } catch (const std::exception& error) {
        // The pane isn't recorded then, and the fault is placed at its creation.
        tell(found->position(), error.what());
      }
    }
  }

  void checkPaths() {
    // The last group is the closing bracket. In get<Label>("item" + n) it is missing, so "item"
    // counts as the beginning of a path only.
    static const std::regex request(R"re((?:\b(\w+)\)?(?:->|\.))?\bget<(\w+)>\(\s*"([^"]+)"\s*(\)?))re");
    for (std::sregex_iterator found(code_.begin(), code_.end(), request), end; found != end; ++found) {
      const std::string variable = (*found)[1], type = (*found)[2], path = (*found)[3];
      const bool whole = (*found)[4].length() > 0;
      const Is isOne = classNamed(type);
      // The search has no closing quote, so setName("bar_left") also excuses a request for "bar".
      if (!isOne || code_.find("setName(\"" + path) != std::string::npos) continue;
      if (panes_.empty()) {
        // While any layout is broken nothing is told here, since the element might be in that one.
        if (known_.broken.empty() && !leads(known_.elements, path, isOne, whole, true))
          tell(found->position(), "no layout has a " + type + " " + path);
        continue;
      }
      // Searching backwards finds the nearest creation above the request, so a variable that is
      // assigned twice counts as the newer pane.
      const auto pane = std::find_if(panes_.rbegin(), panes_.rend(), [&](const Created& created) {
        return !variable.empty() && created.variable == variable && created.at < found->position();
      });
      if (pane == panes_.rend()) {
        // The variable is unknown, so one fitting pane of the file is enough, and a broken one
        // gets the benefit of the doubt.
        const bool good = std::ranges::any_of(panes_, [&](const Created& any) {
          return any.broken || leads(any.elements, path, isOne, whole, true);
        });
        if (!good) tell(found->position(), "no pane of this file has a " + type + " " + path);
      } else if (!pane->broken && !leads(pane->elements, path, isOne, whole, false)) {
        tell(found->position(), pane->layout + " has no " + type + " " + path);
      }
    }
  }

  // Names that are put together of parts are left out.
  void checkPictures() {
    // The literal has to start with a letter and hold the whole name, so the ".png" of a name in
    // parts doesn't match.
    static const std::regex picture(R"re("([A-Za-z][\w/.-]*\.(?:png|jpg))")re");
    for (std::sregex_iterator found(code_.begin(), code_.end(), picture), end; found != end; ++found) {
      const std::string name = (*found)[1];
      if (!known_.pictures.contains(name) && !files->find(name))
        tell(found->position(), "there is no picture " + name);
    }
  }

  // Whether a path, or its beginning if it isn't whole, leads to such an element. `within` allows its first
  // names to be missing.
  static bool leads(const Elements& elements, const std::string& path, Is isOne, bool whole, bool within) {
    return std::ranges::any_of(elements, [&](const auto& element) {
      const auto& [full, node] = element;
      std::size_t start = 0;
      do {
        const std::string_view rest = std::string_view(full).substr(start);
        // The first match settles this element: if its class is wrong, its shorter endings aren't
        // tried.
        if (whole ? rest == path : rest.starts_with(path)) return isOne(*node);
        // Moves on to the next name: in "harness.shop.row.name" the starts are 0, 8, 13 and 17,
        // and "row.name" matches at 13. After the last dot find() gives npos, and npos + 1 wraps
        // to 0, which ends the loop.
        start = full.find('.', start) + 1;
      } while (within && start > 0);
      return false;
    });
  }

  std::string file_, code_;
  const Known& known_;
  std::vector<std::string>& faults_;
  std::vector<Created> panes_;
};

}  // namespace

std::vector<std::string> checkElementPaths(const std::filesystem::path& sources) {
  const Known known = knownElements();
  std::vector<std::string> faults;
  const auto files = filesBelow(sources, {".cpp", ".h"});
  for (const auto& file : files) Source(file, known, faults).check();
  // A folder without code is told as a fault, so a mistaken path can't look like a success.
  if (files.empty()) faults.push_back(sources.string() + " holds no code");
  return faults;
}
