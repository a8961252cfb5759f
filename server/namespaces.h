// The namespaces of the game server, a line each: the function, in a file of that name, that adds its rules.
// Whoever includes this list says what SERVE means.
SERVE(serveBag)
SERVE(serveChat)
SERVE(serveCopy)
SERVE(serveFunc)
SERVE(serveRedpoint)
SERVE(serveGiant)
SERVE(serveMercenary)
SERVE(serveRole)
SERVE(serveSkill)
SERVE(serveEquip)
SERVE(serveShop)
SERVE(serveSystem)
