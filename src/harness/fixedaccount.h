#pragma once

// Logs in with the settings "dev_account" and "dev_password" on the game server "dev_server", past the login
// screen and the server list. The account needs a hero there. A failure is only logged.
void fixedAccount();
