/*
 * Runs the login as a chain of replies: account, server, connection, hero, game. account_ delivers
 * the account to enterAccount(), the server panes lead to enterServer(), and an open connection
 * makes roleService ask for the heroes. answerQuery() then either logs a hero in or shows the
 * creation pane. PlayerService's closing events finish the chain in endLogin() and enterGame().
 * The screens are held weakly, so late replies must check whether theirs still exists.
 */
#include "modules/zhanghao/zhanghao_c.h"

#include "config/events.h"
#include "config/status.h"
#include "config/zorder.h"
#include "isolated/callplatform.h"
#include "isolated/serverjson.h"
#include "isolated/statistics.h"
#include "message/heartbeat.h"
#include "modules/juese/juese_m.h"
#include "modules/juese/juese_s.h"
#include "modules/xitong/xitong_s.h"
#include "modules/zhanghao/interface/serverpane.h"
#include "modules/zhanghao/interface/upgradeletter.h"
#include "modules/zhanghao/interface/warning.h"
#include "modules/zhujiemian/shared/mainscene.h"
#include "native/connection.h"
#include "proxy/loadingproxy.h"
#include "proxy/resourceproxy.h"
#include "proxy/sceneproxy.h"
#include "util/sound.h"
#include "util/statustext.h"
#include "zarn/say.h"

// Create() and Clear() must use the same key, or the loading picture would not be taken away.
static constexpr const char* kConnecting = "connecting";

// center_ is declared before account_ and is therefore already built when it is passed here.
LoginController::LoginController()
    : BaseController("loginController2013-11-08"),
      account_(center_, [this](const auto& account, const auto& param) { enterAccount(account, param); }) {
  on(Event::EVENT_ACCOUNT_SHOW, [this] { open(); });
  on(Event::EVENT_ACCOUNT_HIDE, [this] { leaveWithScene(screen_); });
  on(Event::EVENT_ACCOUNT_SHOW_SECENE,
     [] { openMainScene([] { notify(Event::EVENT_ACCOUNT_SHOW, {.net = "NETCLOSE"}); }); });
  on(Event::EVENT_GLOBAL_SYSTEM_SUSPEND, [this] { center_.forget(); });
  on(Event::EVENT_ROLE_QUERY, [this](const auto& reply) { answerQuery(reply); });
  on(Event::EVENT_ROLE_ONGETNICK, [this](const auto& reply) {
    // The suggested name may arrive after the player has left the pane.
    if (creation_) creation_->proposeNick(reply.nick());
  });
  on(Event::EVENT_ROLE_ONCREATE, [this](const auto& reply) {
    if (!creation_) return;  // he has gone back, and finds his hero when he starts again
    if (reply.retcode() == status::SUCCESS) return loginHero(reply.role_id());
    // It may be the player's own, made when the connection failed.
    if (reply.retcode() == status::ROLE_EXIST) roleService->Query(accountModel->token);
  });
  on(Event::EVENT_ACOUNT_JUDEGE_ISFIRST, [this] { endLogin(); });
  on(Event::EVENT_ALL_DATA_READY_INIT, [this] { enterGame(); });
}

void LoginController::open() {
  // Takes down a login screen that is still standing, so that a repeated event doesn't leave two
  // of them.
  if (screen_) screen_->removeFromParent();
  // While this is set, AccountService::ReConnect() ignores a lost connection, and endLogin() and
  // enterGame() do their work. Without it the snapshot of the hero would not lead into the game.
  accountModel->SetIsInLogin(true);
  screen_ = openWindow<LoginScreen>(ZORDER_MANOR);
  account_.begin(screen_);
}

void LoginController::enterAccount(const std::string& account, const nlohmann::json& param) {
  // Clearing comes first, since it would also wipe the account, token and server lists that are
  // filled in below. createdOn_ is reset as well: a hero asked for under another account must not
  // make this one a new player.
  accountModel->clear();
  createdOn_.reset();
  accountModel->Accountid = account;
  accountModel->setLoginData(param);
  if (const auto level = account_.earlierLevel()) showUpgradeLetter(*level);
  // A reply without this field gives no number, which doesn't equal 1, so the account isn't
  // registered with the platform.
  if (serverjson::number(param, "created") == 1)
    callPlatform->CallPlatformReg({.accountid = account, .accounttype = accountModel->platform});
  statistics->sendStatistice(Statistics::login);
  // Needs the lists that setLoginData() has just read.
  showServer();
  notify(Event::EVENT_SYSTEM_NOTICE_SHOW);
}

void LoginController::leaveAccount() {
  sound->stopMusic();
  // The game server's connection belongs to the account that is being left, so it is closed before
  // another one is asked for.
  connection->disconnect();
  account_.askAccount();
}

// That of the last time, else the first recommended one.
void LoginController::showServer() {
  // With entered servers 5 and 3 and a recommended 9, the choice is 5; without entered ones it is
  // 9. If both lists are empty nothing is chosen, the title asks for a choice, and enterServer()
  // refuses to start.
  const auto& servers = accountModel->entered.empty() ? accountModel->recommended : accountModel->entered;
  chosen_ = servers.empty() ? std::nullopt : std::optional(servers.front());
  std::function<void()> back;
  // On a store platform `back` stays empty, and show() then hides the button.
  if (!callPlatform->IsThirdPlatform) back = [this] { leaveAccount(); };
  screen_->show(newServerPane({.title = chosen_ ? chosen_->server_title : say("请选择服务器"),
                               .start = [this] { enterServer(); },
                               .change = [this] { showServerList(); }}),
                back);
}

void LoginController::showServerList() {
  // The pane starts with the servers already known from the login, so the player can choose before
  // the full list has arrived.
  const auto list = std::make_shared<ServerListPane>(accountModel->entered, chosen_);
  list->AddListener(this, ServerListPane::CHOOSE, [this](const ServerEntry& server) { chosen_ = server; });
  list->AddListener(this, ServerListPane::START, [this] { enterServer(); });
  list_ = list;
  screen_->cover(list, [this] { showServer(); });
  center_.ask(act::getServerList, {{"page", "1"}, {"pagesize", "100"}, {"token", accountModel->token}},
              [this](const auto& param) {
                accountModel->servers = readServers(param, "serverList");
                if (accountModel->servers.empty()) return warn(say("上次登录服连接不成功"));
                // The player may have left the list while the request was under way; the servers
                // are kept in the model all the same.
                if (list_) list_->showServers(accountModel->servers);
              });
}

void LoginController::enterServer() {
  if (!chosen_) return warn(say("请选择服务器"));
  connection->disconnect();
  // A copy, so that the connection and the replies to it keep referring to this server even if
  // chosen_ changes meanwhile.
  connected_ = *chosen_;
  if (!connected_.inMaintenance()) return connect();
  // For a server in maintenance the center server decides whether this account may enter.
  center_.ask(act::getAllowlistAndSafeguard,
              {{"account", accountModel->Accountid},
               {"token", accountModel->token},
               {"platform", std::to_string(accountModel->platformNum)},
               {"serverid", std::to_string(connected_.server_id)}},
              [this](const auto& param) {
                // Zero is the value that admits. Any other number, or none at all, shows the text
                // that came with the reply.
                if (serverjson::number(param, "isallow") == 0) {
                  connect();
                } else {
                  warn(serverjson::text(param, "content"));
                }
              });
}

void LoginController::connect() {
  loadingProxy->Create(kConnecting);
  connection->initNetwork(connected_.server_ip, connected_.server_port, [](bool open) {
    // Cleared before the result is looked at, so the loading picture goes on failure too.
    loadingProxy->Clear(kConnecting);
    if (open) {
      roleService->Query(accountModel->token);
    } else {
      warn(say("未连接该服务器"));
    }
  });
}

void LoginController::answerQuery(const pb::role::onQuery& reply) {
  if (!screen_) return;
  accountModel->heroes.assign(reply.role_list().begin(), reply.role_list().end());
  const bool isNew = !accountModel->heroes.empty() && accountModel->heroes.front().level() == 1;
  // A hero counts as just made if there is none yet, or if the first is at level 1 and was asked
  // for on this very server. With createdOn_ 7 and connected_ 7 a level 1 hero is new; with
  // createdOn_ empty he is an older one who was never raised. This keeps the first battle for a
  // player whose creation succeeded although its reply was lost.
  accountModel->SetIsFirstPlayer(reply.retcode() == status::FAIL ||
                                 (isNew && createdOn_ == connected_.server_id));
  // FAIL is the answer that leads to a new hero; otherwise the first one listed is logged in.
  if (reply.retcode() == status::FAIL) return showCreation();
  if (!accountModel->heroes.empty()) return loginHero(accountModel->heroes.front().role_id());
  warn(reply.retcode() == status::SUCCESS ? say("请先登录") : statusText(reply.retcode()));
}

void LoginController::showCreation() {
  // A second reply must not replace the pane in which the player is already choosing.
  if (creation_) return;
  statistics->sendStatistice(Statistics::heroCreation);
  sound->stopMusic();
  resourceProxy->LoadResourceByModule("create_hero");
  const auto creation = std::make_shared<CreateHeroPane>();
  creation->AddListener(this, CreateHeroPane::ASK_NICK, [](int hero) { roleService->GetNick(hero); });
  creation->AddListener(this, CreateHeroPane::CREATE,
                        [this](const NewHero& hero) { createHero(hero.nick, hero.id); });
  // Comes after the listeners, so that whatever the pane reports on this choice is heard.
  creation->chooseFirst();
  creation_ = creation;
  screen_->cover(creation, [this] { showServer(); });
}

// The server may have gone while the player was choosing.
void LoginController::createHero(const std::string& nick, int hero) {
  if (nick.empty()) return warn(say("角色名不能为空"));
  if (connection->isOpen()) {
    // Noted before the request goes out, because its reply may never come. answerQuery() can then
    // still recognize the hero as new when he turns up in the next query.
    createdOn_ = connected_.server_id;
    return roleService->Create(accountModel->token, nick, hero);
  }
  warn(say("未连接该服务器"));
  showServer();
}

void LoginController::loginHero(int role_id) {
  sound->stopMusic();
  closeWindow();
  // Only now does the server become the current one; endLogin() reads it from the model for the
  // platform calls.
  accountModel->SetCurrentServer(connected_);
  // Sent without a handler for the reply, so the hero's login doesn't wait for it.
  center_.ask(act::updateLastLoginId,
              {{"token", accountModel->token}, {"lastlogin_id", std::to_string(connected_.server_id)}});
  roleService->Login(accountModel->token, role_id);
}

// All models know the player now. A new one plays the first battle first.
void LoginController::endLogin() {
  // Snapshots can also arrive during the game, and these must not announce the login again.
  if (!accountModel->GetIsInLogin()) return;
  createdOn_.reset();
  const ServerEntry& server = accountModel->GetCurrentServer();
  const Vo_Juese_Class& hero = roleModel->GetCurrentRole();
  callPlatform->CallPlatformLogin({.accountId = accountModel->Accountid,
                                   .accountType = accountModel->platform,
                                   .level = hero.level,
                                   .gameServer = server.server_id});
  callPlatform->InitUserInfo({.id = accountModel->Accountid,
                              .nick = hero.nick,
                              .level = hero.level,
                              .vip = hero.vip,
                              .gold = static_cast<int>(hero.gold),
                              .serverId = server.server_id,
                              .serverName = server.server_title});
  heartbeat->startPing();
  notify(Event::EVENT_ACCOUNT_HIDE);
  // For a returning player the flag stays set, and the next event brings him to enterGame().
  if (!accountModel->GetIsFirstPlayer()) return;
  // Cleared before the battle starts, so that enterGame() doesn't open the main scene over it and
  // a lost connection is reported again.
  accountModel->SetIsInLogin(false);
  callPlatform->CallPlatformEvent("donghua");
  notify(Event::EVENT_NEWBIE_FIGHT_ENTER);
}

void LoginController::enterGame() {
  if (!accountModel->GetIsInLogin()) return;
  // From here on a lost connection ends the game with a dialog.
  accountModel->SetIsInLogin(false);
  resourceProxy->LoadStart();
  loadMainScreen();
  // The door event waits for the callback, since it needs the main scene to be open.
  openMainScene([] { notify(Event::EVENT_MODULE_TO_MANOR_DOOR); });
}
