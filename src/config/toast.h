#pragma once

// Kinds of toasts, each with a colour of its own.
enum Msg {
  MSG_NORMAL = 1,
  MSG_WARM = 2,
  MSG_SILVER = 5,
  MSG_JEWEL = 6,
  MSG_ELEM = 7,
  MSG_GOLD = 8,
  MSG_MILTARY = 9,
  MSG_ENERGY = 10,
  MSG_EXP = 10,
  MSG_ACTIVITY = 11,
  MSG_STENGTH_SUCESS = 12,
  MSG_STENGTH_FAILD = 13,
};
