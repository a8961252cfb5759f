#pragma once

#include <functional>
#include <stdexcept>
#include <vector>

#include "engine/random.h"

// The index of one of `items`, each as likely as its weight says. Without `weight` the items are the weights.
template <class T, class Weight = std::identity>
std::size_t pickIndex(const std::vector<T>& items, Weight weight = {}) {
  double total = 0;
  for (const T& item : items) total += std::invoke(weight, item);
  double left = (*chance)() * total;
  for (std::size_t i = 0; i < items.size(); ++i) {
    left -= std::invoke(weight, items[i]);
    if (left < 0) return i;
  }
  throw std::logic_error("nothing has any weight");
}

template <class T, class Weight>
const T& pickWeighted(const std::vector<T>& items, Weight weight) {
  return items[pickIndex(items, weight)];
}

template <class T>
const T& pickAny(const std::vector<T>& items) {
  return pickWeighted(items, [](const T&) { return 1; });
}
