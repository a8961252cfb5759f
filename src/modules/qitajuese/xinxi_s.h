#pragma once

#include "engine/the.h"
#include "message/service.h"
#include "modules/qitajuese/events.h"

// The "view" namespace: other players' heroes and fortresses.
class ViewService : public BaseService {
 public:
  ViewService();

  void search(int other_id);  // the reply opens the character screen, read-only
  void findPlunderInfo(const FortressVisit& visit);
};

inline constexpr The<ViewService> viewService;
