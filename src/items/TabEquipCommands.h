#pragma once

// The commands of the page of worn equipment: to change the item in a slot, to open the menu for recording sets, to
// record what is worn as a set, and to forget all sets.
namespace wearing {

enum Command { CMD_CHANGE, CMD_MENU_OF_SETS, CMD_RECORD_SET, CMD_FORGET_SETS };

}  // namespace wearing
