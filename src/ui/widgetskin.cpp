/*
 * Lays the maker's pictures over a copy of the usual row, so the table itself stays unchanged.
 */
#include "ui/widgetskin.h"

data::Skin WidgetSkin::over(const std::string& widget) const {
  const data::Skin* usual = data::widget_skin().find(widget);
  data::Skin skin = usual ? *usual : data::Skin{};
  if (pictures_) skin.add(*pictures_);
  return skin;
}
