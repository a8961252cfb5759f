#pragma once

#include <string>
#include <vector>

#include "data/table.h"

namespace data {

class Cells;

// The pictures of a widget, by what they are for; an empty name leaves the widget as it is.
//
//   Skin skin = *widget_skin().find("button");
//   skin.add(*cfg_skin().find("btnjia"));
struct Skin {
  std::string id;

  std::string frame_bg, frame_line, frame_close_up, frame_close_down, frame_inside, frame_left_side,
      frame_right_side;
  std::string frame_title_sec, frame_title_bg, frame_title_bg_in;
  std::string dialog_bg, no_close_bg, dialog_btn_normal, dialog_btn_down, dialog_close_normal,
      dialog_close_down;
  std::string button_normal_bg, button_down_bg, button_disabled_bg;  // without the last, grey when disabled
  std::string button_normal, button_Selected, button_Disabled;       // of buttons with a text
  std::string onimg, offimg, thunmbimg, maskimg;
  std::string stepper_minus, stepper_plus, editbox_bg;
  std::string bar_bg, bar;
  std::vector<std::string> bar_loading;  // drawn one over the other
  std::string icon, font;                // the font is a file
  std::string day_img, hour_img, min_img, sec_img;
  std::string img;

  // Takes over every picture that `other` names.
  void add(const Skin& other);
};

void read(Cells& in, Skin& skin);

const Table<Skin>& cfg_skin();     // the looks that screens ask for by name
const Table<Skin>& widget_skin();  // each kind of widget's own look

}  // namespace data
