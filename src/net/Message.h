#pragma once
#include "platform/handles.h"
#include "platform/myReader.h"
#include "platform/myWriter.h"

// One message of the protocol: its opcode, and a payload to read or to write. Received ones are shared by Ref, since
// the world keeps some for later. One that is being built lives on its builder's stack, whatever thread that is.
class Message : public Object {
public:
    void create(int8_t command_ = 0) { command = command_; }
    void create(int8_t command_, Bytes data) {
        command = command_;
        dis = myReader(std::move(data));
    }

    myReader& reader() { return dis; }
    myWriter& writer() { return dos; }
    // What was written so far.
    const Bytes& getData() const { return dos.getData(); }

    int8_t command = 0;
    myReader dis;
    myWriter dos;
    // 1 marks an attack message of the older layout, which has one field less.
    uint8_t isOld = 0;
    // Of two that have reached their readers, the later has the higher one.
    int number = 0;
};
