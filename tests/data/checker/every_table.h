/*
 * Hands the tables of the game, each with its name, to one visitor, so that a check can be written
 * once and run over all of them. The tables differ in type, so the visitor must be generic and its
 * body must compile for each of them; a check of a column that some tables lack has to allow for
 * that. A few tables are reached through functions that take arguments or give no table to walk
 * through, and these are called first, for their loading alone. After that the visits follow in a
 * fixed order, which is also the order in which a visitor's findings arise.
 */
#pragma once

#include "data/activity.h"
#include "data/analyticsevent.h"
#include "data/attribute.h"
#include "data/battle_effects.h"
#include "data/beast.h"
#include "data/body.h"
#include "data/buff.h"
#include "data/chapter.h"
#include "data/copy.h"
#include "data/copy_box.h"
#include "data/effect.h"
#include "data/equip.h"
#include "data/fighter.h"
#include "data/fortress.h"
#include "data/gem.h"
#include "data/giant.h"
#include "data/guide.h"
#include "data/hero.h"
#include "data/login.h"
#include "data/lottery.h"
#include "data/magic.h"
#include "data/manor_padding.h"
#include "data/map_sheets.h"
#include "data/mercenary.h"
#include "data/monster.h"
#include "data/music.h"
#include "data/prop.h"
#include "data/random_copy.h"
#include "data/recharge.h"
#include "data/redpoint.h"
#include "data/rival.h"
#include "data/sheets.h"
#include "data/shop.h"
#include "data/skill.h"
#include "data/skin.h"
#include "data/sound.h"
#include "data/spirit.h"
#include "data/stage.h"
#include "data/task.h"
#include "data/territory.h"
#include "data/texts.h"
#include "data/token.h"
#include "data/ui_animation.h"
#include "data/unlock.h"
#include "data/vip.h"
#include "data/world_map.h"

// Loads every table of the game and calls visit(name, table) for each. A new table gets a line here: that
// alone has its common columns checked.
template <class Visit>
void everyTable(const Visit& visit) {
  // Those behind operations.
  data::arena_rank(1);
  // The results of these calls are dropped, so the arguments merely have to be ones that the
  // functions accept. Tables such as limit_reward get no visit below: a check that needs their
  // rows must ask for them itself.
  data::level_stage("shop_goods", 1);
  data::limit_reward();
  data::rgba8888("");
  data::shop_box_lib(1000, 1, 1);

  // The name is what a visitor can put into its messages, as in "monster_base 1002, skills", and
  // it is written by hand beside the call. A slip in it would not stop the build but send the
  // reader of a finding to the wrong table.
  visit("activity_cost_accum", data::activity_cost_accum());
  visit("activity_online_reward", data::activity_online_reward());
  visit("activity_payment_accum", data::activity_payment_accum());
  visit("activity_payment_single", data::activity_payment_single());
  visit("activity_payment_week", data::activity_payment_week());
  visit("analyticsevent", data::analyticsevent());
  visit("arena_box_base", data::arena_box_base());
  visit("attribute", data::attribute());
  visit("base_equip", data::base_equip());
  visit("battle_effects", data::battle_effects());
  visit("body_type", data::body_type());
  visit("bossicon", data::bossicon());
  visit("buff_base", data::buff_base());
  visit("cfg_res", data::cfg_res());
  visit("cfg_skin", data::cfg_skin());
  visit("cfg_ui", data::cfg_ui());
  visit("chapter", data::chapter());
  visit("character_hit_force", data::character_hit_force());
  visit("character_speed", data::character_speed());
  visit("default_hit_force", data::default_hit_force());
  visit("cnword", data::cnword());
  visit("compensation", data::compensation());
  visit("copy_box", data::copy_box());
  visit("copy_config", data::copy_config());
  visit("copy_hangup_config", data::copy_hangup_config());
  visit("copy_kind", data::copy_kind());
  visit("copy_map_base", data::copy_map_base());
  visit("currency", data::currency());
  visit("defense", data::defense());
  visit("defense_attr", data::defense_attr());
  visit("defense_beast_attribute_info", data::defense_beast_attribute_info());
  visit("defense_beast_base_info", data::defense_beast_base_info());
  visit("defense_build_list", data::defense_build_list());
  visit("defense_screen", data::defense_screen());
  visit("defense_unlock", data::defense_unlock());
  visit("dressup_base", data::dressup_base());
  visit("effect", data::effect());
  visit("enchanting_base", data::enchanting_base());
  visit("enchanting_stone_attr", data::enchanting_stone_attr());
  visit("error_info", data::error_info());
  visit("fight_guide", data::fight_guide());
  // Here the name differs from the function: the table is called font but comes from PNGTable.
  visit("font", data::PNGTable());
  visit("function_open", data::function_open());
  visit("gaint_config_base", data::gaint_config_base());
  visit("games_help", data::games_help());
  visit("gem", data::gem());
  visit("gem_upgrade", data::gem_upgrade());
  visit("giant_base", data::giant_base());
  visit("giant_cond", data::giant_cond());
  visit("giant_passive_skills", data::giant_passive_skills());
  visit("giant_shred", data::giant_shred());
  visit("gift", data::gift());
  visit("guide", data::guide());
  visit("guide_resource", data::guide_resource());
  // Rows need not be keyed by number: here the key is the name of a figure, such as monster_9001.
  // A visitor that prints or compares keys must cope with both.
  visit("height_width", data::height_width());
  visit("hero_base", data::hero_base());
  visit("hero_star", data::hero_star());
  visit("level_gift", data::level_gift());
  visit("level_upgrade", data::level_upgrade());
  visit("loading_res", data::loading_res());
  visit("login_reward", data::login_reward());
  visit("magic_upgrade", data::magic_upgrade());
  visit("manor_base", data::manor_base());
  // One table for each building, named after its id: town is visited as "manor/town". The list
  // comes from manor_base, so a new building needs no line here, but it does need its table of
  // levels. The name is put together for the call and gone after it, so a visitor that keeps it
  // must copy it.
  for (const auto& building : data::manor_base())
    visit("manor/" + building.id, data::manor_levels(building.id));
  visit("manor_padding", data::manor_padding());
  visit("mercenary_all_base", data::mercenary_all_base());
  visit("mercenary_talent", data::mercenary_talent());
  visit("monster_attr_config", data::monster_attr_config());
  visit("monster_base", data::monster_base());
  visit("month_card", data::month_card());
  visit("music", data::music());
  visit("notice", data::notice());
  visit("plunder_resource", data::plunder_resource());
  visit("prop", data::prop());
  visit("rand_copy_base", data::rand_copy_base());
  visit("random_monster", data::random_monster());
  visit("recharge", data::recharge());
  visit("redpoint", data::redpoint());
  visit("rune", data::rune());
  visit("seq_reward", data::seq_reward());
  visit("shop", data::shop());
  visit("shop_box_base", data::shop_box_base());
  visit("shop_goods", data::shop_goods());
  visit("skill_base", data::skill_base());
  visit("sound", data::sound());
  visit("special_map_base", data::special_map_base());
  visit("spirit_base", data::spirit_base());
  visit("spirit_child", data::spirit_child());
  visit("star_reward", data::star_reward());
  // The shared checks see one table at a time. Rules that join two of them, such as that each
  // random task is in a group of task_random, need a check of their own.
  visit("task", data::task());
  visit("task_random", data::task_random());
  visit("token_base", data::token_base());
  visit("vip_base", data::vip_base());
  visit("widget_skin", data::widget_skin());
  visit("world_map", data::world_map());
}
