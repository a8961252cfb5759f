/*
 * Ties each picture column to its member of Skin in one list, which serves both for reading a row
 * and for laying one skin over another. A screen's look can thus be added to a widget's own look
 * and change only what it names. The id isn't in the list, so a skin keeps its own when another is
 * added.
 */
#include "data/skin.h"

#include "data/tables.h"

namespace data {

// A new picture needs an entry here as well as a member, or it is neither read nor taken over. The
// name is the column in the data and has to match its spelling there.
constexpr struct {
  const char* name;
  std::string Skin::*picture;
} kPictures[] = {
    {"frame_bg", &Skin::frame_bg},
    {"frame_line", &Skin::frame_line},
    {"frame_close_up", &Skin::frame_close_up},
    {"frame_close_down", &Skin::frame_close_down},
    {"frame_inside", &Skin::frame_inside},
    {"frame_left_side", &Skin::frame_left_side},
    {"frame_right_side", &Skin::frame_right_side},
    {"frame_title_sec", &Skin::frame_title_sec},
    {"frame_title_bg", &Skin::frame_title_bg},
    {"frame_title_bg_in", &Skin::frame_title_bg_in},
    {"dialog_bg", &Skin::dialog_bg},
    {"no_close_bg", &Skin::no_close_bg},
    {"dialog_btn_normal", &Skin::dialog_btn_normal},
    {"dialog_btn_down", &Skin::dialog_btn_down},
    {"dialog_close_normal", &Skin::dialog_close_normal},
    {"dialog_close_down", &Skin::dialog_close_down},
    {"button_normal_bg", &Skin::button_normal_bg},
    {"button_down_bg", &Skin::button_down_bg},
    {"button_disabled_bg", &Skin::button_disabled_bg},
    {"button_normal", &Skin::button_normal},
    {"button_Selected", &Skin::button_Selected},
    {"button_Disabled", &Skin::button_Disabled},
    {"onimg", &Skin::onimg},
    {"offimg", &Skin::offimg},
    {"thunmbimg", &Skin::thunmbimg},
    {"maskimg", &Skin::maskimg},
    {"stepper_minus", &Skin::stepper_minus},
    {"stepper_plus", &Skin::stepper_plus},
    {"editbox_bg", &Skin::editbox_bg},
    {"bar_bg", &Skin::bar_bg},
    {"bar", &Skin::bar},
    {"icon", &Skin::icon},
    {"font", &Skin::font},
    {"day_img", &Skin::day_img},
    {"hour_img", &Skin::hour_img},
    {"min_img", &Skin::min_img},
    {"sec_img", &Skin::sec_img},
    {"img", &Skin::img},
};

void Skin::add(const Skin& other) {
  for (const auto& [name, picture] : kPictures) {
    // Empty means that `other` has nothing to say, so add() can replace a picture but can't remove
    // one.
    if (!(other.*picture).empty()) this->*picture = other.*picture;
  }
  // The layers are replaced as a whole: two layers here and one in `other` leave one.
  if (!other.bar_loading.empty()) bar_loading = other.bar_loading;
}

void read(Cells& in, Skin& skin) {
  in("id", skin.id)("bar_loading", skin.bar_loading, {});
  // A missing column becomes an empty name, which add() passes over.
  for (const auto& [name, picture] : kPictures) in(name, skin.*picture, "");
}

const Table<Skin>& cfg_skin() { return tables->get<Skin>("cfg_skin"); }
const Table<Skin>& widget_skin() { return tables->get<Skin>("widget_skin"); }

}  // namespace data
