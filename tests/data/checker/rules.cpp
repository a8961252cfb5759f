/*
 * Holds the rules for the game's tables and runs them all, along with the tests for files and maps
 * that Judge offers. checkData turns log lines and exceptions into findings, runs Rules and
 * strikes out what is intended. Rules::run names the tables first, then puts the columns that many
 * tables share to common, then goes through the separate tests. Most of these pair a column with a
 * test from Judge by way of Rows. They share findings_, and the rewards they test gather in given_
 * for the test that comes last, sources.
 */
#include <algorithm>
#include <numeric>

#include "appraisals.h"
#include "battle/buff.h"
#include "checker.h"
#include "data/tables.h"
#include "engine/log.h"
#include "engine/spriteframes.h"
#include "every_table.h"
#include "formula/effect.h"
#include "judge.h"
#include "zarn/text.h"

namespace {

// The column of a test that looks at whole rows.
constexpr auto itself = [](const auto& row) -> auto& { return row; };

// Looks a currency up by its word. Columns that hold the id of one go through
// in(data::token_base()) instead.
constexpr auto currency = [](const std::string& word) {
  return data::token_of_type(word) ? "" : "no currency is called " + word;
};

// The number of rows stands for the highest level, which holds as long as the levels count from 1
// without a gap. ladders() reports gaps.
int topLevel() { return static_cast<int>(data::level_upgrade().size()); }

// A group names its tasks by the first id and their number: a start of 101 and a number of 3 give
// 101, 102 and 103.
std::vector<int> tasksOf(const data::TaskGroupRow& group) {
  std::vector<int> ids(group.same_type_num);
  std::iota(ids.begin(), ids.end(), group.task_id_start);
  return ids;
}

// The other direction of the rule on task_random in ids(). There the tasks of a group need rows,
// here a row needs a group.
const char* inAGroup(int task) {
  const bool found = std::ranges::any_of(data::task_random(), [task](const data::TaskGroupRow& group) {
    return std::ranges::count(tasksOf(group), task) > 0;
  });
  return found ? "" : "is in no group of task_random, so nobody gets it";
}

// Follows the jumps with `open` as a stack of steps still to visit. Steps in `seen` are not opened
// again, so a ring that leaves out `start` ends the walk without a finding here and is reported
// for its own steps. With jumps 1 to 2, 2 to 3 and 3 to 1, the walk from 1 pops 2, 3 and then 1,
// which is the fault.
const char* jumpsInARing(const data::GuideRow& start) {
  std::set<int> seen;
  for (std::vector<int> open = start.jump_node; !open.empty();) {
    const data::GuideRow* step = data::guide().find(open.back());
    open.pop_back();
    // Compares addresses, so `start` has to be the row in the table itself and not a copy of it.
    if (step == &start) return "its jumps lead back to it";
    // A jump to a step that doesn't exist is passed over, because in(data::guide()) reports it in
    // ids().
    if (step && seen.insert(step->id).second)
      open.insert(open.end(), step->jump_node.begin(), step->jump_node.end());
  }
  return "";
}

std::string without(std::string_view beginning, const std::string& text) {
  return text.starts_with(beginning) ? text.substr(beginning.size()) : text;
}

// What a step has in common with the code: buildings, screens, reports.
std::vector<std::string> wordsOf(const data::GuideRow& step) {
  std::vector<std::string> words{step.param};  // its `struct`, if it has one
  // A letter at the front marks a building. The cast is needed because isalpha is undefined for
  // negative values, which a char from UTF-8 text can have.
  const bool isBuilding = !step.struct_.empty() && std::isalpha(static_cast<unsigned char>(step.struct_[0]));
  for (const std::string& report : step.op_event)
    words.push_back(isBuilding ? without("OP_GEVENT_MANOR_", report) : report);  // see guideStep
  for (const auto& conditions : step.jump_condition)
    for (const data::GuideCondition& one : conditions) words.insert(words.end(), {one.kind, one.what});
  for (const data::Reward& need : step.needs) words.push_back(need.type);
  // Empty words may be among these, and codeWord lets them pass, so columns that a step leaves
  // empty need no exception.
  return words;
}

// The column holds the name as a script would write it: "GEvent.GEVENT_X" is looked up as "X".
std::string probeOf(const data::GuideResourceRow& element) {
  return without("GEvent.GEVENT_", element.event);
}

// Holds the state of one run. A second call of run() would add to the findings and the given
// rewards of the first.
class Rules : public Judge {
 public:
  Findings run() {
    // All tables get their names before the first rule runs. common() speaks of other tables than
    // the one it is given, and their names are looked up with at(), which throws if one is still
    // missing.
    everyTable([this](const std::string& name, const auto& table) { this->name(name, &table); });
    everyTable([this](const std::string&, const auto& table) { common(rows(table)); });
    // What stops one test is a finding too, and doesn't keep the others from theirs.
    using Test = void (Rules::*)();
    // sources stays at the end: it asks what rewards give, and that is known only when the other
    // tests have put their rewards to reward().
    for (const auto test : std::initializer_list<Test>{
             &Rules::ids, &Rules::asked, &Rules::pictures, &Rules::ladders, &Rules::worth, &Rules::openings,
             &Rules::journey, &Rules::appraisals, &Rules::names, &Rules::amounts, &Rules::testAiScripts,
             &Rules::testMaps, &Rules::testFiles, &Rules::testServerFiles, &Rules::testSkills,
             &Rules::sources}) {
      try {
        (this->*test)();
      } catch (const std::exception& fault) {
        addOnce(fault.what());
      }
    }
    return findings_;
  }

 private:
  // A dress-up goes with the skeleton that it is made for.
  template <class Row>
  static const std::string& skeletonOf(const Row& row) {
    // The inner test is made when the row type is known, so types without changed_id compile and
    // use their own avatar. So do rows whose changed_id has no row in dressup_base. Both strings
    // belong to tables, so a reference to them may be returned.
    if constexpr (requires { row.changed_id; })
      if (const auto* look = data::dressup_base().find(row.changed_id)) return look->avatar;
    return row.avatar;
  }

  // Columns that mean the same in every table.
  template <class Row>
  void common(const Rows<Row>& rows) {
    // The condition is settled for each row type at compile time: the block exists for types that
    // have both columns.
    if constexpr (requires(Row row) { row.avatar, row.skills; }) {  // whoever fights
      rows(COLUMN(avatar), figure());
      if constexpr (!std::same_as<Row, data::SpiritRow>) rows("avatar", skeletonOf<Row>, body());
      rows(COLUMN(skills), in(data::skill_base()));
      rows.ifAny(COLUMN(sound), maybe(in(data::music())));
    }
    // ifAny compiles to nothing for a row type without the column, so a line here may name a
    // column that few tables have. A new table with such a column falls under the rule without a
    // change here.
    rows.ifAny(COLUMN(changed_id), maybe(in(data::dressup_base())));
    rows.ifAny(COLUMN(blood_icon), maybe(picture()));
    rows.ifAny(COLUMN(buff), maybe(in(data::buff_base())));
    rows.ifAny(COLUMN(award), reward());
    rows.ifAny(COLUMN(vip_award), reward());
    // Other tables may use a column called reward for something else. Only lists whose entries
    // have a cnt are taken for rewards.
    if constexpr (requires(Row row) { row.reward.at(0).cnt; }) rows(COLUMN(reward), reward());

    // Whatever asks for a level asks for one that can be reached.
    const auto hero = upTo(topLevel()), castle = upTo(data::manor_levels("town").size());
    rows.ifAny(COLUMN(open_level), hero);
    rows.ifAny(COLUMN(role_level), hero);
    rows.ifAny(COLUMN(role_min_level), hero);
    rows.ifAny(COLUMN(manor_level), castle);
    rows.ifAny(COLUMN(town_level), castle);
    rows.ifAny(COLUMN(advance_institute_level), upTo(data::manor_levels("advance_institute").size()));
    // One less than the number of rows, unlike the buildings above: with 11 rows, level 10 is the
    // highest that may be asked for.
    rows.ifAny(COLUMN(spirit_temple_level), upTo(data::manor_levels("spirit_temple").size() - 1));
  }

  // From table to table.
  void ids() {
    rows(data::hero_base())(COLUMN(equips), in(data::base_equip()));
    rows(data::hero_base())(COLUMN(skill_open), in(data::skill_base()));
    rows(data::hero_base())(COLUMN(main_attr), attribute());
    rows(data::hero_base())(COLUMN(damage_attr), attribute());
    // The macro pastes its argument behind `row.`, so a member of a member works, and the finding
    // names the column "add.name".
    rows(data::gem())(COLUMN(add.name), attribute());
    // The rule needs three columns of the gem, so it gets the whole row. A gem for hole 1 fits
    // equipment of the type in pos if its name ends with that equipment's hole1; for another hole,
    // hole2 is compared.
    rows(data::gem())("hole", itself, [](const data::GemRow& gem) {
      const auto takes = [&](const data::EquipRow& piece) {
        return piece.type == gem.pos && gem.name.ends_with(gem.hole == 1 ? piece.hole1 : piece.hole2);
      };
      return std::ranges::any_of(data::base_equip(), takes) ? "" : "no equipment takes it there";
    });
    rows(data::gem_upgrade())(COLUMN(type), currency);
    // Testing an id against another table ties the two tables together: a row in one needs its
    // partner with the same id in the other. The rules on gaint_config_base, defense,
    // rand_copy_base, world_map and guide_supply do the same.
    rows(data::gem_upgrade())(COLUMN(id), in(data::rune()));
    rows(data::enchanting_stone_attr())(COLUMN(type), [](const std::string& type) {
      return type == "null" ? "" : attribute()(type);  // the row of sums has none
    });
    rows(data::giant_base())(COLUMN(material.id), maybe(in(data::giant_shred())));
    rows(data::gaint_config_base())(COLUMN(id), in(data::hero_base()));
    rows(data::giant_base())(COLUMN(condition), in(data::giant_cond()));
    rows(data::giant_base())(COLUMN(passive_skill), in(data::giant_passive_skills()));
    // These rows hang inside other rows and have no table of their own, so `inside` makes a Rows
    // of them, with the place of the outer row in front.
    rows(data::mercenary_all_base()).inside(COLUMN(talent_random), [this](const auto& talents) {
      talents(COLUMN(id), in(data::mercenary_talent()));
    });
    rows(data::random_monster())(COLUMN(id), in(data::monster_base()));
    rows(data::random_monster())(COLUMN(random_monster_id), in(data::monster_base()));

    rows(data::buff_base())(COLUMN(fire_odds), maybe(in(data::effect())));
    rows(data::buff_base())(COLUMN(param), in(data::effect()));
    rows(data::buff_base())(COLUMN(type), [](const std::string& type) {
      return Buff::isType(type) ? "" : "no buff is of the type " + type;
    });
    rows(data::spirit_base())(COLUMN(barrage_hurt), in(data::effect()));
    rows(data::spirit_base())(COLUMN(fire_odds), in(data::effect()));
    rows(data::spirit_base())(COLUMN(prop), in(data::prop()));

    rows(data::defense())(COLUMN(skills), in(data::skill_base()));
    rows(data::defense())(COLUMN(child), in(data::defense_attr()));
    rows(data::defense())(COLUMN(id), in(data::defense_unlock()));
    rows(data::defense_build_list())(COLUMN(kind), in(data::defense()));

    rows(data::copy_config())(COLUMN(reward_free), maybe(in(data::copy_box())));
    rows(data::copy_config())(COLUMN(reward_payment), maybe(in(data::copy_box())));
    rows(data::copy_config())(COLUMN(boss_type), maybe(in(data::monster_base())));
    rows(data::copy_config()).inside(COLUMN(map), [this](const auto& maps) {
      maps(COLUMN(res_id), in(data::copy_map_base()));
    });
    rows(data::copy_map_base())(COLUMN(shared), in(data::copy_map_base()));
    rows(data::special_map_base())(COLUMN(res_id), in(data::copy_map_base()));
    rows(data::rand_copy_base())(COLUMN(id), in(data::copy_config()));
    rows(data::random_strategy()).inside(COLUMN(copy_info), [this](const auto& resources) {
      resources(COLUMN(copies), in(data::rand_copy_base()));
    });
    rows(data::world_map())(COLUMN(id), in(data::copy_config()));
    rows(data::world_map())(COLUMN(bossType), maybe(in(data::bossicon())));

    rows(data::shop()).inside(COLUMN(subobject), [this](const auto& goods) {
      goods(COLUMN(rune_id), maybe(in(data::rune())));
      goods(COLUMN(type), maybe(currency));
    });
    rows(data::shop_goods())(COLUMN(currency_id), in(data::token_base()));
    // The bound is the stage that level_stage gives for the highest level a hero can have.
    rows(data::shop_goods())(COLUMN(level_stage), upTo(data::level_stage("shop_goods", topLevel())));
    rows(data::shop_box_base()).inside(COLUMN(cards), [this](const auto& cards) {
      cards(COLUMN(single_cost_ty), in(data::token_base()));
      cards(COLUMN(multiple_cost_ty), in(data::token_base()));
    });
    rows(data::recharge())(COLUMN(card_id), maybe(in(data::month_card())));
    // The values come from tasksOf and not from a column; "tasks" is what the finding calls them.
    rows(data::task_random())("tasks", tasksOf, in(data::task()));
    rows(data::task())(COLUMN(id), inAGroup);
    notices("equip", data::base_equip());
    notices("gem", data::gem());
    notices("card", data::defense_beast_base_info());
    notices("vip", data::vip_base());
    notices("mer", data::mercenary_all_base());
    rows(data::music())(COLUMN(skills), in(data::sound()));
    rows(data::music())(COLUMN(attack), in(data::sound()));
    rows(data::cfg_ui())(COLUMN(resource), maybe(in(data::cfg_res())));
    rows(data::guide())(COLUMN(condition), in(data::function_open()));
    rows(data::guide())(COLUMN(animation), in(data::guide_resource()));
    rows(data::guide())(COLUMN(roll_back), in(data::guide()));
    rows(data::guide())(COLUMN(jump_node), in(data::guide()));
    // The rule above asks that the targets of the jumps exist, this one that they don't lead back.
    rows(data::guide())("jump_node", itself, jumpsInARing);
    rows(data::guide())("words", wordsOf, codeWord());
    rows(data::guide_resource())("event", probeOf, codeWord());
    rows(data::task())(COLUMN(arrive), codeWord());
    rows(data::guide_supply())(COLUMN(id), in(data::guide()));
    rows(data::guide_supply())(COLUMN(gifts), reward());
    rows(data::guide_supply())(COLUMN(letter), reward());
    rows(data::function_open())(COLUMN(guide_step), maybe(in(data::guide())));
  }

  // Rows that the game asks for by a name or number of its own, and can't do without.
  void asked() {
    // Turns the usual direction round: the keys are fixed here and the tables must have them. No
    // row stands behind such a finding, so its text is the test's alone.
    const auto needs = [this](const auto& keys, const auto& test) {
      for (const auto& key : keys)
        if (const std::string fault = test(key); !fault.empty()) findings_.push_back(fault);
    };
    needs(std::vector{"mail", "task"}, [](const std::string& name) {
      return data::redpoint_named(name) ? "" : "no row called " + name + " in redpoint";
    });
    needs(std::vector{-3, -2, -1, 0, 1, 2, 3, 4}, in(data::plunder_resource()));
    needs(std::vector{0}, in(data::spirit_child()));
  }

  // The notices of a group must be there, and the id in each of its lines must have a row in
  // `things`. Rows is made by hand because the lines belong to one notice and not to a table,
  // which also lets the place say which notice.
  template <class Row>
  void notices(const std::string& group, const data::Table<Row>& things) {
    const data::NoticeRow* notice = data::notice().find(group);
    if (!notice) return findings_.push_back("notice " + group + ": is missing");
    Rows<data::NoticeLine>(findings_, "notice " + group, notice->child)(COLUMN(id), in(things));
  }

  // Figures, and pictures whose names are made of what a row says. Those that a row names outright are looked
  // for in every file.
  void pictures() {
    // The number in the column is put into the format, so an icon of 7 needs ui_head_hero_7.png
    // and, by the next rule, ui_head_hero_7b.png.
    rows(data::hero_base())(COLUMN(icon), picture("ui_head_hero_%d.png"));
    rows(data::hero_base())(COLUMN(icon), picture("ui_head_hero_%db.png"));
    rows(data::hero_base())(COLUMN(icon), picture("ui_main_up_head_%d.png"));
    rows(data::mercenary_all_base())(COLUMN(icon), picture("ui_head_mercenary_%d.png"));
    rows(data::mercenary_all_base())(COLUMN(icon), picture("ui_head_mercenary_big_%d.png"));
    rows(data::mercenary_talent())(COLUMN(icon), picture("ui_icon_talent_%s.png"));
    rows(data::mercenary_talent())(COLUMN(icon), picture("ui_icon_talent_name_%s.png"));
    rows(data::skill_base())(COLUMN(icon), picture("ui_icon_skills_%d.png"));
    rows(data::spirit_base())(COLUMN(icon), picture("ui_icon_territory_elves_%d.png"));
    rows(data::magic_upgrade())(COLUMN(icon), picture("ui_icon_territory_cursed_%d.png"));
    rows(data::magic_upgrade())(COLUMN(icon), picture("ui_icon_territory_cursed_%ds.png"));
    rows(data::giant_passive_skills())(COLUMN(icon), picture("ui_icon_juren_Pskill_%s.png"));
    rows(data::giant_shred())(COLUMN(icon), picture("ui_icon_props_%d.png"));

    rows(data::base_equip()).inside(COLUMN(info), [this](const auto& qualities) {
      qualities(COLUMN(icon), picture("ui_icon_equipment_%s.png"));
      // The first s belongs to the placeholder and the second to the name: an icon "12" needs
      // ui_icon_equipment_12s.png.
      qualities(COLUMN(icon), picture("ui_icon_equipment_%ss.png"));
    });
    rows(data::gem())(COLUMN(icon), picture("ui_icon_gem_%s.png"));
    // The digits 40 are part of the name, so an icon of 5 needs ui_icon_props_405.png.
    rows(data::rune())(COLUMN(icon), picture("ui_icon_props_40%d.png"));
    rows(data::rune())(COLUMN(id), picture("ui_shop_iconpeifang%d.png"));
    rows(data::enchanting_base())(COLUMN(icon), picture("ui_icon_enchant_%d.png"));
    rows(data::enchanting_base())(COLUMN(icon), picture("ui_icon_enchant_small_%d.png"));

    rows(data::defense())(COLUMN(id), picture("ui_icon_yaoshai_%d.png"));
    rows(data::defense())(COLUMN(id), picture("ui_icon_yaoshai_%d_1s_2.png"));
    rows(data::defense())(COLUMN(id), picture("ui_defense_text%d.png"));
    rows(data::defense_attr())(COLUMN(pic_name), picture("ui_defense_build_%s.png"));
    rows(data::defense_attr())(COLUMN(avatar), figure());
    rows(data::manor_base()).inside(COLUMN(child), [this](const auto& techs) {
      // Two kinds of names share this list, told apart by the id. An icon "3" becomes technology03
      // below id 1000 and defense_3 from 1000 on.
      const auto icon = [](const auto& tech) {
        return (tech.id < 1000 ? "technology0" : "defense_") + tech.icon;
      };
      techs("icon", icon, picture("ui_icon_territory_%s.png"));
    });

    // These columns leave out the .png. testFiles goes by the ending and passes such names over,
    // so they need rules here.
    rows(data::function_open())(COLUMN(icon), picture("%s.png"));
    rows(data::function_open())(COLUMN(word), picture("%s.png"));
    rows(data::guide_resource())(COLUMN(avatar), maybe(picture("%s.png")));
    rows(data::guide_resource())(COLUMN(style), maybe(picture("%s.png")));
    rows(data::guide_resource())(COLUMN(append), maybe(picture("%s.png")));
    rows(data::guide_resource())(COLUMN(file), maybe(picture("%s.png")));

    rows(data::manor_site())(COLUMN(figure), figure());
    rows(data::manor_site())(COLUMN(name), picture());
    rows(data::manor_landscape()).inside(COLUMN(sprites), [this](const auto& sprites) {
      sprites(COLUMN(frame), picture());
    });

    rows(data::battle_effects())(COLUMN(effects), figure());
    rows(data::height_width())(COLUMN(id), figure());
    rows(data::character_hit_force())(COLUMN(id), figure());
    rows(data::character_speed())(COLUMN(id), figure());
    rows(data::buff_base())(COLUMN(effect.name), maybe(figure()));
    rows(data::dressup_base())(COLUMN(avatar), figure());
    rows(data::dressup_base())(COLUMN(name), figure());
    // A loop of its own, because the place to look in changes with the row. The frames of a sheet
    // are read once and serve all parts of the look.
    for (const data::DressupRow& look : data::dressup_base()) {
      const std::string sheet =
          "resource/character/" + look.resource.at(0) + "/" + look.resource.at(0) + ".plist";
      const auto frames = SpriteFrames::names(sheet);
      for (const data::DressupPart& part : look.info)
        if (std::ranges::find(frames, part.frame) == frames.end())
          findings_.push_back(
              zarn::format("dressup_base %s, parts: no %s in %s", look.id, part.frame, sheet));
    }

    // Makes the same names as MapCheck::frames, which takes for granted that the sheets exist, so
    // the two must change together. The count starts at 1, while the frames of an animation below
    // start at 0.
    const auto sheets = [](const data::MapSheetsRow& land) {
      std::vector<std::string> names;
      for (int i = 1; i <= land.num; ++i) names.push_back(zarn::format("map/%s_%02d.plist", land.name, i));
      return names;
    };
    rows(data::copy_map_base())("num", sheets, file("resource/%s"));
    const auto frames = [](const data::AnimationRow& animation) {
      std::vector<std::string> names;
      for (int i = 0; i < animation.num; ++i) names.push_back(animation.frame(i));
      return names;
    };
    rows(data::cfg_ui())("num", frames, picture());
  }

  // Levels, stars and the like: none is missing, and none is weaker or cheaper than the one before.
  template <class Row>
  void ladder(const Rows<Row>& steps) {
    // Goes through all columns that any ladder may have; count and rise do nothing for a row type
    // that lacks the column. Neighbours may be equal, so 10, 10, 12 passes, and 10, 9 is reported
    // at the row with the 9.
    steps.count();
    steps.rise(COLUMN(hp));
    steps.rise(COLUMN(normal_attack));
    steps.rise(COLUMN(skill_attack));
    steps.rise(COLUMN(normal_defence));
    steps.rise(COLUMN(skill_defence));
    steps.rise(COLUMN(hp_grow));
    steps.rise(COLUMN(normal_attack_grow));
    steps.rise(COLUMN(skill_attack_grow));
    steps.rise(COLUMN(normal_defence_grow));
    steps.rise(COLUMN(skill_defence_grow));
    steps.rise(COLUMN(statue_effect));
    steps.rise(COLUMN(capacity));
    steps.rise(COLUMN(prod_rate));
    steps.rise(COLUMN(upper_limit));
    steps.rise(COLUMN(duration_time));
    steps.rise(COLUMN(growth));
    steps.rise(COLUMN(zoom));
    steps.rise(COLUMN(screen_num));
    steps.rise(COLUMN(reward_exp));
    steps.rise(COLUMN(reward_point));

    steps.rise(COLUMN(silver));
    steps.rise(COLUMN(jewel));
    steps.rise(COLUMN(time));
    steps.rise(COLUMN(num));
    steps.rise(COLUMN(exp));
    steps.rise(COLUMN(growth_value));
    steps.rise(COLUMN(need));
    steps.rise(COLUMN(need_point));
    steps.rise(COLUMN(town_level));
    steps.rise(COLUMN(role_level));
    steps.rise(COLUMN(first_level));
    steps.rise(COLUMN(advance_institute_level));
  }

  void ladders() {
    ladder(rows(data::level_upgrade()));
    ladder(rows(data::hero_star()));
    ladder(rows(data::giant_base()));
    ladder(rows(data::vip_base()));
    ladder(rows(data::chapter()));
    ladder(rows(data::gem_upgrade()));
    ladder(rows(data::rune()));
    ladder(rows(data::enchanting_base()));
    ladder(rows(data::spirit_child()));
    ladder(rows(data::arena_box_base()));
    ladder(rows(data::activity_payment_single()));
    ladder(rows(data::activity_payment_accum()));
    ladder(rows(data::activity_cost_accum()));
    ladder(rows(data::activity_online_reward()));
    ladder(rows(data::defense_screen()));
    ladder(rows(data::defense_beast_attribute_info()));
    // Each building has a table of levels of its own, found by the building's id.
    for (const data::ManorRow& building : data::manor_base()) ladder(rows(data::manor_levels(building.id)));

    // Nested rows are in no table that run() visits, so the shared rules are applied to them here,
    // before the ladder.
    const auto inner = [this](const auto& steps) {
      common(steps);
      ladder(steps);
    };
    rows(data::base_equip()).inside(COLUMN(info), inner);
    rows(data::magic_upgrade()).inside(COLUMN(child), inner);
    rows(data::gaint_config_base()).inside(COLUMN(level_change), inner);
    for (const data::DefenseRow& kind : data::defense()) {
      // The levels of all kinds lie in the one table defense_attr. Taken as a whole it would
      // compare the last level of one kind with the first of the next, so the rows of a kind are
      // picked out by its child list.
      std::vector<const data::DefenseLevel*> levels;
      for (const int level : kind.child) levels.push_back(data::defense_attr().find(level));
      // A missing level is a null pointer, which Rows would follow. The ladder is left out then,
      // and ids() reports the missing row.
      if (std::ranges::count(levels, nullptr) == 0)
        ladder(Rows<data::DefenseLevel>(findings_, "defense_attr", levels));
    }

    // Takes a list as a whole: Rows goes into the items only if the test can't take the value of
    // the column itself. {1, 1, 3} passes and {1, 3, 2} doesn't.
    const auto rising = [](const std::vector<int>& list) {
      return std::ranges::is_sorted(list) ? "" : "has a step down";
    };
    rows(data::defense_unlock())(COLUMN(num), rising);
    rows(data::chapter())(COLUMN(need_stars), rising);

    // Lists that are read by number.
    rows(data::loading_res()).count();
    rows(data::guide()).count();

    // The n-th entry of a reply belongs to the n-th id.
    rows(data::level_gift()).rise(COLUMN(id));
    rows(data::recharge()).rise(COLUMN(id));
  }

  // Rewards, goods and strengths that are worth nothing.
  void worth() {
    rows(data::skill_base())(COLUMN(base), some());
    rows(data::monster_attr_config())(COLUMN(hp), some());
    rows(data::gem())(COLUMN(add.amount), some());
    rows(data::enchanting_stone_attr())(COLUMN(attr_weight), some());
    // The duration is a formula, so its worth shows only once effect() has worked it out. The
    // formulas of the techs below are treated in the same way.
    const auto lasts = [](const data::MagicRow& item) { return formula::effect(item.duration, 1, item.id); };
    rows(data::magic_upgrade())("duration", lasts, some());
    rows(data::manor_base()).inside(COLUMN(child), [](const auto& techs) {
      const auto brings = [](const auto& tech) { return formula::effect(tech.formula, 1, tech.id); };
      techs("formula", brings, some());
    });
    rows(data::prop()).inside(COLUMN(reward), [](const auto& gifts) {
      gifts(COLUMN(num), some());
      // "sp" is let through by its name, as the one type here that needn't be a currency.
      gifts(COLUMN(type), [](const std::string& type) { return type == "sp" ? "" : currency(type); });
    });

    rows(data::copy_box())(COLUMN(normalCards), reward());
    rows(data::copy_box())(COLUMN(specialCards), reward());
    rows(data::vip_base())(COLUMN(gift_everyday), reward());
    rows(data::vip_base())(COLUMN(privilege_package), reward());
    rows(data::month_card())(COLUMN(reward_list), reward());
    // The rule above tests the items of the list and so finds nothing wrong with an empty one.
    // This one tests its length, and a length of 0 is worth nothing.
    rows(data::month_card())(
        "reward_list", [](const auto& card) { return card.reward_list.size(); }, some());
    rows(data::recharge())(COLUMN(first_recharge_gift), reward());
    // This is one object and no table. Rows accepts pointers, so a list with its address makes it
    // a table of one row.
    const auto gift = std::vector{&data::limit_reward()};
    Rows<data::LimitReward>(findings_, "limit_reward", gift)(COLUMN(reward), reward());
    rows(data::shop_goods())(COLUMN(goods), reward());
    rows(data::shop_goods())(COLUMN(price), some());

    // Asks for the pools of each card of each box at every stage up to that of the highest level,
    // so a missing pool is found although no row names it.
    for (const data::BoxRow& box : data::shop_box_base())
      for (const data::BoxCard& card : box.cards)
        for (int stage = 1; stage <= data::level_stage("shop_box", topLevel()); ++stage)
          drops(box.id, card.id, stage);
  }

  void drops(int box, int card, int stage) {
    const data::BoxPools* pools = data::shop_box_lib(box, card, stage);
    // The stage always gets at least two digits: box 1, card 2 and stage 3 make 1203.
    const std::string place = zarn::format("shop_box_lib %d%d%02d", box, card, stage);
    if (!pools) return findings_.push_back(place + ": is missing");
    // Turns a pool into rewards, so that reward() can test its contents and note them as given.
    // Four entries in quality_arr and none in prefix_arr make quality 4 and prefix 0.
    const auto rewards = [](const data::DropPool& pool) {
      // Each thing in the best quality in which it is given. An empty pool would be an empty reward.
      const int quality = pool.quality_arr.size(), prefix = pool.prefix_arr.size();
      std::vector<data::Reward> drops;
      for (const data::Drop& drop : pool.id_arr)
        drops.push_back({pool.type, drop.id, drop.rate, quality, prefix});
      // An empty list would have no items to test and would pass. The reward with a cnt of 0 makes
      // reward() say "gives nothing".
      if (drops.empty()) drops.push_back({.cnt = 0});
      return drops;
    };
    // single_lottery is a list of pools, while this is a single one, so it is wrapped to go the
    // same way.
    const auto better = std::vector{&pools->high_quality_item};
    Rows<data::DropPool>(findings_, place, pools->single_lottery)("single_lottery", rewards, reward());
    Rows<data::DropPool>(findings_, place, better)("high_quality_item", rewards, reward());
  }

  // What opens can be reached, and opens once.
  void openings() {
    rows(data::function_open())(COLUMN(finish_copy), maybe(in(data::copy_config())));
    rows(data::function_open())(COLUMN(timing), [](const std::string& place) {
      return place == "territory" || place == "worldmap" ? "" : "no place is called " + place;
    });
    // One of the four conditions is enough. Zero or an empty value means that the condition isn't
    // set.
    rows(data::function_open())("opener", itself, [](const data::FunctionOpenRow& group) {
      const bool opens = group.finish_copy || group.manor_level || group.role_min_level || group.guide_step;
      return opens ? "" : "nothing opens it";
    });
    // Counts for each function the groups that open it.
    std::map<int, int> groups;
    for (const data::FunctionOpenRow& group : data::function_open())
      for (const int function : group.func) ++groups[function];
    // The comparison with a bool gives the number that is due: 1 for all functions from 101 to 151
    // but 134, for which it is 0. A function in two groups fails with 2 against 1, one in no group
    // with 0 against 1.
    for (int function = 101; function <= 151; ++function)
      if (groups[function] != (function != 134))  // which is none
        findings_.push_back(
            zarn::format("function_open: %d groups open function %d", groups[function], function));

    // The tavern has to unlock somebody at each of its levels. The two buildings below may have
    // levels that unlock nothing.
    rows(data::manor_levels("mercenary_tavern"))(COLUMN(unlock), in(data::mercenary_all_base()));
    rows(data::manor_levels("magic_factory"))(COLUMN(unlock), maybe(in(data::magic_upgrade())));
    rows(data::manor_levels("spirit_temple"))(COLUMN(unlock), maybe(in(data::spirit_base())));
    rows(data::manor_levels("town")).inside(COLUMN(unlock_list), [this](const auto& things) {
      things(COLUMN(num), some());
      things(COLUMN(id), maybe(in(data::defense())));
      // Besides the word "defense", a kind has to be the id of a building in manor_base.
      things(COLUMN(kind), [this](const std::string& kind) {
        return kind == "defense" ? "" : in(data::manor_base())(kind);
      });
    });

    for (const data::StarRewardRow& reward : data::star_reward()) {
      const auto earns = [&](const data::CopyRow& copy) {
        return copy.chapter_id == reward.chapter_id && copy.copy_type <= data::kDevilCopy;
      };
      // A copy is worth three stars, and copies up to the type kDevilCopy earn them. A chapter
      // with 10 such copies has 30 stars, so a reward that needs 31 can't be had.
      if (reward.need_stars > 3 * std::ranges::count_if(data::copy_config(), earns))
        findings_.push_back(
            zarn::format("chapter %d, need_stars: more than its copies have", reward.chapter_id));
    }
  }

  // The world map shows every copy of every chapter, and a player can get to each.
  void journey() {
    for (const data::CopyKind kind :
         {data::kNormalCopy, data::kEliteCopy, data::kDevilCopy, data::kRewardCopy}) {
      // The copies of one kind in the order of play, place by place and chapter by chapter. The
      // rules on rising values thus also compare the last copy of a chapter with the first of the
      // next, but not one kind with another.
      std::vector<const data::CopyRow*> chain;
      for (const data::ChapterRow& chapter : data::chapter())
        for (int place = 1; place <= data::perChapter(kind); ++place) {
          // The ids are worked out and not read from the table, because a loop over the table
          // couldn't notice that a copy is missing.
          const int id = data::copyId(kind, chapter.id, place);
          const data::CopyRow* copy = data::copy_config().find(id);
          // A missing copy is reported below and stays out of the chain, which must hold no null
          // pointers.
          if (copy) chain.push_back(copy);
          if (!copy || !data::world_map().find(id))
            findings_.push_back(zarn::format("copy_config %d: is not on the world map", id));
        }

      const Rows<data::CopyRow> copies(findings_, "copy_config", chain);
      copies.rise(COLUMN(open_level));
      copies.rise(COLUMN(reward_exp));
      copies.rise(COLUMN(reward_point));
      // The rule below asks for the copy that opens this one. Normal copies are exempt; those of
      // the other three kinds must name a normal copy that belongs to a chapter.
      if (kind == data::kNormalCopy) continue;
      copies(COLUMN(pre_id), [](int id) {
        const data::CopyRow* opener = data::copy_config().find(id);
        return opener && opener->copy_type == data::kNormalCopy && opener->chapter_id ? ""
                                                                                      : "is no normal copy";
      });
    }
  }

  // Every grade of the awakening can be had.
  void appraisals() { rows(data::giant_cond())(COLUMN(condition), unattainable); }

  // What a player can collect, something gives.
  void sources() {
    // The word is the type under which reward() notes a thing, which can differ from the name of
    // the table: rows of base_equip are given as "equip".
    rows(data::prop())(COLUMN(id), given("prop"));
    rows(data::base_equip())(COLUMN(id), given("equip"));
    rows(data::enchanting_base())(COLUMN(id), given("enchanting"));
    rows(data::giant_shred())(COLUMN(id), given("giant_shred"));
    rows(data::mercenary_all_base())(COLUMN(id), given("mercenary"));
  }

  // Players tell things apart by their names.
  void names() {
    rows(data::copy_config()).differ(COLUMN(name));
    rows(data::monster_base()).differ(COLUMN(name));
    rows(data::mercenary_all_base()).differ(COLUMN(name));
    rows(data::defense_beast_base_info()).differ(COLUMN(name));
    rows(data::skill_base()).differ(COLUMN(name));
    rows(data::prop()).differ(COLUMN(name));
    rows(data::loading_res()).differ(COLUMN(tips));

    rows(data::mercenary_talent())(COLUMN(detail), takes(1));
    // A text without a percent sign tells no value and passes. With one, it must have exactly one
    // placeholder.
    rows(data::skill_base())(COLUMN(desc), [](const std::string& text) {
      return text.find('%') == std::string::npos ? "" : takes(1)(text);
    });
    rows(data::magic_upgrade())(COLUMN(desc), takes(1));
    rows(data::spirit_base())(COLUMN(desc), takes(2));
    rows(data::manor_base()).inside(COLUMN(child), [](const auto& techs) { techs(COLUMN(desc), takes(1)); });
    rows(data::notice()).inside(COLUMN(child), [](const auto& lines) { lines(COLUMN(format), takes(2)); });
    announces("mercenary_tavern", data::mercenary_all_base());
    announces("magic_factory", data::magic_upgrade());
    announces("spirit_temple", data::spirit_base());
  }

  // A text that tells an amount tells that of its row.
  void amounts() {
    // `text` is just the name for the finding, `telling` fetches the text from the row and
    // `amount` the number that it must tell. An amount of 0 means that there is nothing to tell,
    // so rows without a reward pass.
    const auto test = [](const auto& table, const char* text, auto telling, auto amount) {
      table(text, itself, [&](const auto& row) -> std::string {
        const int due = amount(row);
        return due == 0 || tells(telling(row), due) ? "" : zarn::format("does not tell %d", due);
      });
    };
    const auto desc = [](const auto& row) { return row.desc; };
    test(
        rows(data::prop()), "describe", [](const data::PropRow& prop) { return prop.describe; },
        [](const data::PropRow& prop) { return prop.reward.empty() ? 0 : prop.reward.front().num; });
    test(rows(data::task()), "desc", desc, [](const data::TaskRow& task) { return task.par.target; });
    test(rows(data::giant_passive_skills()), "desc", desc,
         [](const data::GiantPassiveRow& skill) { return skill.effect.amount; });
    test(rows(data::month_card()), "desc", desc, [](const data::MonthCardRow& card) {
      return card.reward_list.empty() ? 0 : card.reward_list.front().cnt;
    });
    rows(data::shop()).inside(COLUMN(subobject), [&](const auto& goods) {
      // The sum gives the amount as long as no more than one of the four columns is set: with a
      // gold of 300 and the others 0, the text must tell 300.
      test(goods, "desc", desc,
           [](const data::ShopGoods& one) { return one.num + one.count + one.gold + one.rune_id; });
    });
  }

  // Looks for the amount as a whole number and not as part of a longer one. In "15 or 5" the
  // search for 5 first hits the end of 15, is turned down because of the 1 before it, and goes on
  // to the second 5.
  static bool tells(const std::string& text, int amount) {
    const std::string digits = std::to_string(amount);
    const auto isDigit = [&](std::size_t at) {
      return at < text.size() && text[at] >= '0' && text[at] <= '9';
    };
    // At the start of the text, at - 1 wraps round to the largest number. isDigit finds that
    // beyond the text and says no, so a number at the very front counts.
    for (std::size_t at = 0; (at = text.find(digits, at)) != std::string::npos; ++at)
      if (!isDigit(at - 1) && !isDigit(at + digits.size())) return true;
    return false;
  }

  // The text of a building's level tells what the next level unlocks.
  template <class Row>
  void announces(const std::string& building, const data::Table<Row>& things) {
    const auto& levels = data::manor_levels(building).rows();
    // Compares each level's text with the thing that the level after it unlocks. What the first
    // level unlocks has no earlier text and isn't tested, and an unlock without a row in `things`
    // is passed over.
    for (std::size_t i = 1; i < levels.size(); ++i) {
      const Row* next = things.find(levels[i].unlock);
      if (next && levels[i - 1].desc.find(next->name) == std::string::npos)
        findings_.push_back(
            zarn::format("manor/%s %d, desc: does not tell of %s", building, levels[i - 1].id, next->name));
    }
  }
};

// These findings are intended. Each text is the beginning of one.
constexpr const char* kOnPurpose[] = {
    // At these levels the price changes from coins to diamonds, or there is none.
    "gem_upgrade 5, num",
    "gem_upgrade 10, num",
    // Values that are lower than the one before, and have always been.
    "magic_upgrade 103, child, silver",
    "defense_beast_attribute_info 5, skill_defence",
    "defense_beast_attribute_info 8, skill_defence",
    // Nothing plays it.
    "cfg_ui accout_create_slect, resource",
};

}  // namespace

Findings checkData() {
  Findings findings;
  // A patch that no table can use is passed over with a line in the log.
  const LogSink log = setLogSink([&findings](std::string_view line) { findings.emplace_back(line); });
  try {
    // The lines that the log has caught so far stay in front, and the findings of the rules go
    // behind them.
    std::ranges::move(Rules().run(), std::back_inserter(findings));
    // An entry strikes out all findings that begin with it, so it should be long enough to name
    // the column. One that strikes out nothing becomes a finding itself, which keeps the list from
    // growing stale.
    for (const std::string odd : kOnPurpose)
      if (!std::erase_if(findings, [&](const std::string& finding) { return finding.starts_with(odd); }))
        findings.push_back(odd + ": is odd no more and can leave the list of what is");
  } catch (const std::exception& fault) {
    findings.emplace_back(fault.what());
  }
  // The sink writes to the local `findings`, so the former one has to be back before this function
  // returns. Standing behind the catch, this line runs after an exception as well.
  setLogSink(log);
  return findings;
}
