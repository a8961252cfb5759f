/*
 * Keeps a list of faults ordered by text commands and hands them out as messages pass. The
 * constructor registers one command for each kind that can be ordered, and "mend" to drop them
 * all. order() parses a command and inserts the fault by priority; take() relies on that order and
 * returns the first match. A fault without "always" is removed once taken.
 */
#include "faults.h"

#include <algorithm>

#include "journal.h"
#include "orders.h"

Faults::Faults() {
  const std::pair<const char*, Fault::Kind> kinds[] = {{"drop", Fault::drop},     {"slow", Fault::slow},
                                                       {"hurry", Fault::hurry},   {"refuse", Fault::refuse},
                                                       {"garble", Fault::garble}, {"twist", Fault::twist}};
  for (const auto& [name, kind] : kinds) {
    // The kind is copied into the handler, since the loop variable is gone by the time a command
    // arrives.
    orders->add(name, [this, kind = kind](const std::string& rest) {
      order(kind, rest);
      return "ok";
    });
  }
  orders->add("mend", [this](const std::string& rest) {
    expectNothing(rest);
    clear();
    return "ok";
  });
}

// How much a name means: one message, a namespace or all.
static int breadthOf(const std::string& name) {
  if (name == "request" || name == "reply") return 2;
  return name.find('.') == std::string::npos ? 1 : 0;
}

void Faults::order(Fault::Kind kind, std::string rest) {
  constexpr std::string_view kAlways = " always";
  // Cut off first, so that the word is not read as part of the seconds, the code or the text.
  const bool always = rest.ends_with(kAlways);
  if (always) rest.resize(rest.size() - kAlways.size());

  const auto [name, more] = cutWord(rest);
  const int breadth = breadthOf(name);
  // "request" and "reply" stand for whole directions and are no message names, so they skip the
  // check.
  if (breadth < 2) checkName(name);
  Fault fault{kind};
  if (kind == Fault::slow) {
    fault.seconds = toNumber(more);
  } else if (kind == Fault::refuse) {
    if (!more.empty()) fault.code = static_cast<int>(toNumber(more));
  } else if (kind == Fault::garble) {
    // Text in quotes is read as a JSON string, which allows escapes such as line breaks; other
    // text is taken literally.
    fault.text = more.empty()            ? "<html>502"
                 : more.starts_with('"') ? Json::parse(more).get<std::string>()
                                         : more;
  } else {
    expectNothing(more);
  }

  // Faults that apply once come first. Of those with "always" the narrower comes first, so that a lag hides
  // no other, and of two for one name the later replaces the earlier.
  if (always) std::erase_if(ordered_, [&](const auto& one) { return one.always && one.name == name; });
  // A fault for one use goes behind the earlier ones of its sort and before the first lasting one.
  // With a lasting "request" present, a lasting "role" is put before it, and a lasting
  // "role.Login" before both.
  const auto place = std::ranges::find_if(
      ordered_, [&](const auto& one) { return one.always && (!always || breadthOf(one.name) >= breadth); });
  ordered_.insert(place, {name, fault, always});
}

Fault Faults::take(const std::string& name, std::string_view kind) {
  const auto found = std::find_if(ordered_.begin(), ordered_.end(), [&](const Ordered& ordered) {
    // The added dot keeps "role" from matching a namespace that merely begins with these letters.
    return name == ordered.name || kind == ordered.name || name.starts_with(ordered.name + ".");
  });
  if (found == ordered_.end()) return {};
  // Copied, because erasing the entry would leave a reference to it dangling.
  const Fault fault = found->fault;
  if (!found->always) ordered_.erase(found);
  return fault;
}
