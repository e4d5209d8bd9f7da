#pragma once
#include "platform/handles.h"
#include "platform/myReader.h"
#include "platform/myWriter.h"

// One message of the protocol: its opcode, and a payload to read or to write. Received messages are shared by Ref, as
// the world keeps some for later. A message that is being written lives on the stack, and any thread may write one.
class Message : public Object {
public:
    void create(int8_t command_ = 0) { command = command_; }
    void create(int8_t command_, Bytes data) {
        command = command_;
        dis = myReader(std::move(data));
    }

    myReader& reader() { return dis; }
    myWriter& writer() { return dos; }
    // What has been written so far.
    const Bytes& getData() const { return dos.getData(); }

    int8_t command = 0;
    myReader dis;
    myWriter dos;
    // 1 marks an attack message of the older layout, which names no magic damage.
    uint8_t isOld = 0;
    // Received messages are numbered in the order in which they reach their readers.
    int number = 0;
};
