/*
 * Gives MainDialog a type name of its own and adds nothing.
 */
#pragma once
#include "ui/MainDialog.h"

class DialogEvent : public MainDialog {};
