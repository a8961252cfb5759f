#pragma once

#include <mail.pb.h>
#include <social_state.pb.h>

#include "config/codes.h"
#include "player.h"

void sendLetter(Player& player, pb::mail::onGetSystemMailList::Mail letter);  // numbers and dates it

// Reports of raids. Each side gets one about the other:
//
//   RaidReport report = reportAbout(defender);  // for a robot, set nick and hero_id yourself
//   report.set_star(2);
//   report.set_score(12);
//   report.set_silver(4000);
//   addAttackReport(attacker, report);
using RaidReport = pb::state::RaidReport;

RaidReport reportAbout(Player& other);  // who he is, his score and the cards of his copy team
void addAttackReport(Player& attacker, const RaidReport& report);
void addDefenceReport(Player& defender, const RaidReport& report, RevengeStatus revenge = kRevengePossible);

// Null when there is none. A revenge is recorded with set_revenge_status(kRevenged).
RaidReport* defenceReportAt(Player& player, int position);   // from 1, as "plunder.begin" counts
RaidReport* unrevengedRaidBy(Player& player, int rival_id);  // the newest; rival 0 is any robot
