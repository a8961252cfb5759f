#pragma once

// The namespaces of the game server: one function each, in a file of that name, called at the start.
void serveRole();
void serveShop();
void serveSystem();

inline constexpr void (*namespaces[])() = {serveRole, serveShop, serveSystem};
