/*
 * Turns one mail into the pictures and texts of a list row, where the read state picks background
 * and markers, and titles and senders are shortened to fit.
 */
#include "modules/youjian/interface/youjian_item.h"

#include <array>
#include <ctime>

#include "proxy/uimanager.h"
#include "util/oneline.h"
#include "util/pictures.h"

static constexpr std::size_t kRowTitle = 18;  // characters

static std::string dateOf(std::time_t seconds) {
  std::tm local{};
  std::array<char, 32> text{};
  // The date is in the device's time zone. If the conversion fails, the zeroed buffer yields an
  // empty string.
  if (localtime_r(&seconds, &local)) std::strftime(text.data(), text.size(), "%Y/%m/%d", &local);
  return text.data();
}

void showMailRow(Node& row, const SystemMail& mail) {
  const bool read = mail.is_read() != 0;
  // Rewards come first: such a mail has icon 1, read or not. Others have 3 once read and 2 before.
  const int icon = hasRewards(mail) ? 1 : read ? 3 : 2;
  setDisplayFrame(*row.get<Sprite>("m_commonSprite1"), zarn::format("ui_youjian_icon0%d.png", icon));
  setDisplayFrame(*row.get<Sprite>("m_commonSprite2"), read ? "ui_bg03_2.png" : "ui_bg03_3.png");
  row.get<Node>("m_commonSprite0")->setVisible(!read);
  row.get<Node>("wenzi04")->setVisible(read);
  row.get<Label>("wenzi01")->setString(oneLine(mail.title(), kRowTitle));
  row.get<Label>("wenzi02")->setString(oneLine(mail.from(), kShownNick));
  row.get<Label>("wenzi03")->setString(dateOf(mail.send_date()));
}
