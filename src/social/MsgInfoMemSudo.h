#pragma once
#include "social/MsgInfoMem.h"

// The dialog about a member of the crew, the master or a disciple.
class MsgInfoMemSudo : public MsgInfoMem {
public:
    void create(const Ref<InfoMemList>& mem);
    void commandPointer(int index, int subIndex) override;

protected:
    std::vector<std::string> facts() const override;
};
