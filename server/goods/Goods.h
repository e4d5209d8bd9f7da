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

// Functions for all features that deal in items.

// Returns an item's entry in the world's lists; null for quest items and for what the world does not know.
const Data* kindOf(const World& world, const Item& item);
std::string nameOf(const World& world, const Item& item, int language);
// Returns the price of one such item in peso, with the stones in its sockets; 0 when it has none.
int64_t priceOf(const World& world, const Item& item);
bool isTradable(const World& world, const Item& item);
// Makes an item from the list [category, kind, count]; for equipment its upgrade level may follow.
Item itemFrom(const Data& row);

// Returns the item that clients know by this number; null when the list does not hold it.
Item* findIn(std::vector<Item>& items, int category, int number);
// Puts an item into a bag or chest of so many cells. Returns the cell's new content, or null when there is no room.
Item* putInto(std::vector<Item>& items, const Item& item, int cells);
// Takes so many of an item out of a list, which must hold them. Returns the item with its new count, which may be 0.
Item lowerCountBy(std::vector<Item>& items, int category, int number, int count);
int bagCells(const World& world);

// Tells the client that one cell of the bag (UPDATE_INVENTORY) or of the chest (CHEST) has changed or is empty now.
void sendCell(const Game& game, Client& client, int opcode, const Item& item);
// Tells the client how many cells its bag or chest has.
void sendCellCount(Client& client, int opcode, int cells);
// Sends all items of a category in the bag or chest.
void sendAll(const Game& game, Client& client, int opcode, const std::vector<Item>& items, int category);

// Returns the text of that name, in which `words` replace one {} after the other.
std::string textWith(const Game& game, const Client& client, const char* name,
                     std::initializer_list<std::string> words = {});
// Shows such a text in a dialog.
void showDialog(Game& game, Client& client, const char* name, std::initializer_list<std::string> words = {});

}  // namespace server
