#include "ui/basepane.h"

#include "ui/layout.h"

BaseCustomPane::BaseCustomPane(const std::string& directory, const std::string& name) {
  const Layout& layout = layouts->get(directory, name);
  setContentSize(layout.size);
  layouts->fill(*this, layout, name);
}

BaseWindow::BaseWindow(const std::string& directory, const std::string& name)
    : LiteFrame(frameOf(layouts->get(directory, name))) {
  layouts->fill(*this, layouts->get(directory, name), name);
  align(*this);
}
