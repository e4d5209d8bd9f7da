#pragma once
#include "platform/handles.h"

// A row of the tables of hair: its animated picture, or what the shop says about it.
class DataHairServer : public Object {
public:
    int id = 0;
    int idIcon = 0;
    std::string info;
};
