#pragma once

#include <plunder.pb.h>

#include <functional>
#include <optional>
#include <string>

#include "message/service.h"

// Speaks to the game server about plunder.
class PlunderService : public BaseService {
 public:
  PlunderService();

  void getInfo();
  void refresh();  // price, cooldown and tokens, without a veil
  void reqGetPlunderToken() { request(pb::plunder::getPlunderToken()); }
  void cancelProtected() { request(pb::plunder::cancelProtected()); }
  void cancelProtectedForRevenge() { request(pb::plunder::cancelProtectedForRevenge()); }

  // `account` names the rival, for developers. `failed` is called after a refusal or when no reply comes.
  void match(bool isFirst, const std::string& account, const std::function<void()>& failed);
  void revenge(int rival_id, const std::function<void(const pb::plunder::onRevenge&)>& begin);
  void leaveMatch();  // also lets go of a rival who is still asked for
  void delTmpPlunder() { request(pb::plunder::delTmpPlunder()); }  // lets go of the rival who was found last

  // The raid. A revenge names the place of the report that it answers.
  void begin(std::optional<int> mail_index);
  void deleteMonster(int trap);
  void UseMagic(int id);
  void over(const pb::plunder::over& outcome);
};

inline constexpr The<PlunderService> plunderService;
