#pragma once
#include "platform/handles.h"

// A row of one of the two tables of hair: a hair's animated picture (idIcon), or what the shop says about it (info).
class DataHairServer : public Object {
public:
    int id = 0;
    int idIcon = 0;
    std::string info;
};
