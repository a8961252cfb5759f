#pragma once

class Battlefield;
class Node;
class Sprite;

// Snippets for trying out a request or an effect without a screen for it.
namespace testcode {

// The key Z: sends the request of that number, if there is one, and logs its reply.
void TestCode(int number);

void OpenAniEvent(Battlefield& field, const Node& node, int tag);  // an effect in the node's place
void test();                                                       // a button that does nothing
void fun1(Sprite& sprite);                                         // plays the unlocking of a copy on it
void showSevenDays();                                              // without a status; a touch closes it

}  // namespace testcode
