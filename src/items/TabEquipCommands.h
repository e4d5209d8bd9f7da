#pragma once

// The commands of the page of worn equipment.
namespace wearing {

enum Command { doChange, doSetMenu, doRecord, doForget };

}  // namespace wearing
