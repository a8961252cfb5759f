#pragma once

#include <cstdint>
#include <functional>
#include <map>
#include <memory>
#include <set>
#include <string>
#include <vector>

#include "engine/node.h"

// A player who comes back every day. He takes what is offered, makes his hero stronger, goes for the next
// dungeon, and after a defeat grows before he tries again. He acts by a story's commands alone; what the
// screens show him he reads from the models.
//
//   regular.visit();                 // from the main screen back to it
//   std::cout << regular.diary();    // one line about the day, which then ends
class Regular {
 public:
  using Command = std::function<void(const std::string& line)>;
  explicit Regular(Command play) : play_(std::move(play)) {}

  void visit();
  std::string diary();

  double lag = 0;  // by so many seconds he waits longer, to see what a tap has brought

 private:
  // Looking and tapping.
  static bool sees(const std::string& element);    // it is not covered
  static bool canTap(const std::string& element);  // and would react
  static bool reads(const std::string& words);
  static int numberIn(const std::string& element);                              // 0 when it can't be seen
  static std::vector<std::shared_ptr<Node>> everyOne(const std::string& name);  // that is not covered
  void tap(const std::string& element) { play_("tap " + element); }
  void tapText(const std::string& words) { play_("tap \"" + words + "\""); }
  void tapNode(const Node& node);
  bool tapIfFree(const std::string& element);
  static bool isVeiled();  // the game waits for the server
  void pass(double seconds);
  bool await(const std::function<bool()>& isThere, double seconds = 5);
  void goHome();
  void did(const std::string& deed, int times = 1) { deeds_[deed] += times; }

  // Gifts and the market (regular_errands.cpp).
  void takeGifts();
  void takeCards(const std::string& deed);
  void readMail();
  void useProps();
  void exchange();
  void sell();
  void drawCards();
  void inviteGuests();
  void flipCards();
  void doTasks();
  static bool isToHisTaste(int task);
  void pursue(int task);
  void talk();

  // What makes the hero stronger (regular_growth.cpp).
  void grow();  // all of it
  bool reachBuilding(const std::string& key);
  bool openSmithy(int function, const std::string& button);
  void reachSlot(int slot);
  void collectMines();
  void upgradeBuildings();
  void advanceEquipment();
  void enchantEquipment();
  void mountGems();
  static int savingGoal();
  static std::set<int> bestSpares();
  void strengthen();
  void trainSkills();
  void pickCard(int uid);
  void starUp();
  void awaken();
  void research();
  void fortify();
  void build(int card);

  // Battles (regular_battles.cpp).
  void openMap();
  bool openCopy(int copy);
  void chooseTeam();
  bool dares(int copy) const;
  bool fightCopy(int copy);  // true if he has won
  bool playOut();            // from the start of a battle to the map
  void advance();
  void playSpecials();
  void explore();
  int huntingGround() const;
  void sweep();
  void repeat();
  bool sweepHere(int times);
  void takeStarRewards();
  void raid();
  void challenge();

  Command play_;
  std::map<std::string, int> deeds_;  // of the day
  int day_ = 0;
  std::int64_t coins_ = 0;          // when he last counted them
  std::map<int, double> lostWith_;  // the power with which he has lost a copy
};
