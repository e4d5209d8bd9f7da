#pragma once
#include <initializer_list>
#include <string>
#include <vector>

#include "server/core/Accounts.h"

namespace server {

class Client;
class Data;
class Game;
class World;

// What everybody who deals in items needs to know about them.

// Its entry in the world's lists; null for things of a quest and for what the world does not know.
const Data* kindOf(const World& world, const Item& item);
std::string nameOf(const World& world, const Item& item, int language);
// What one of it costs in a shop, in peso.
int64_t priceOf(const World& world, const Item& item);
bool isTradable(const World& world, const Item& item);
// From [category, kind, count], and for equipment the upgrade level behind them.
Item itemFrom(const Data& row);

// Null when the list does not hold it.
Item* findIn(std::vector<Item>& items, int category, int number);
// Into a bag or chest of so many cells. Gives the cell's content, or null when there is no room.
Item* putInto(std::vector<Item>& items, const Item& item, int cells);
// Gives what is left of it: a count of 0 when it is gone. The list must hold that many.
Item takeFrom(std::vector<Item>& items, int category, int number, int count);
int bagCells(const World& world);

// One cell of the bag (UPDATE_INVENTORY) or the chest (CHEST) has changed, or is empty now.
void sendCell(const Game& game, Client& client, int opcode, const Item& item);
void sendCells(Client& client, int opcode, int cells);
void sendAll(const Game& game, Client& client, int opcode, const std::vector<Item>& items, int category);

// A text of texts.json with each {} replaced in turn.
std::string textWith(const Game& game, const Client& client, const char* name,
                     std::initializer_list<std::string> words = {});
// The same in a dialog.
void tell(Game& game, Client& client, const char* name, std::initializer_list<std::string> words = {});

}  // namespace server
