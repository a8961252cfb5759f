#pragma once

// The orders for the second player of a story. He connects to a port of his own, so that all other orders
// still apply to the story's client.
//
//   companion NICK CLASS STATE   makes his hero unless he has one, and answers "PORT TOKEN"
//   companion-sync BYTES         once BYTES of his have been handled, answers how many were sent to him
//   companion-left               answers once his connection has closed
void addCompanionOrders();
