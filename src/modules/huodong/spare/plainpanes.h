#pragma once

#include <viscosity.pb.h>

#include <map>

#include "ui/basepane.h"

// The plain form of the sign-in and the energy hand-out, for any window that wants to host them.

// The days of the sign-in as a list.
class SignInPane : public BaseCustomPane {
 public:
  SignInPane();

  void show7days(const pb::viscosity::onGetLoginList& list);
  void show28days();  // an empty table

 private:
  void fillWeek(Node& row, int day);

  std::map<int, int> status_;  // by day
};

// The server's reply to a claim tells of the energy, not this pane.
class EnergyPane : public BaseCustomPane {
 public:
  explicit EnergyPane(const pb::viscosity::onGetEnergyList& handOut);
};
