#pragma once

#include "engine/menu.h"
#include "ui/spare/widget.h"

// A bare group of widgets with a touch number. Menus in it take touches by their own numbers.
using WidgetLayout = Widget<Menu>;
