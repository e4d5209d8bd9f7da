#include "ui/InputDialog.h"

void InputDialog::create() { PENDING("InputDialog.create"); }

void InputDialog::setinfo(const std::string& info, const Ref<iCommand>& cmd, bool isNum, const std::string& nameInput) {
    PENDING("InputDialog.setinfo");
}

void InputDialog::setinfo(const Array<std::string>& info, const std::string& name, int16_t Id, const Ref<iCommand>& cmd,
                          const std::string& strNote) {
    PENDING("InputDialog.setinfo");
}

void InputDialog::setinfoSmallNew(const std::string& info, const Ref<iCommand>& cmd, bool isNum, int defValue,
                                  int price, const std::string& name, const std::string& xuluong) {
    PENDING("InputDialog.setinfoSmallNew");
}

void InputDialog::setNameDefaul(const Array<std::string>& str) { PENDING("InputDialog.setNameDefaul"); }

void InputDialog::settfNull(const Array<std::string>& strnull) { PENDING("InputDialog.settfNull"); }

void InputDialog::closeDialog() { PENDING("InputDialog.closeDialog"); }

void InputDialog::paint(mGraphics& g) { PENDING("InputDialog.paint"); }

void InputDialog::update() { PENDING("InputDialog.update"); }

void InputDialog::commandTab(int index, int subIndex) { PENDING("InputDialog.commandTab"); }

void InputDialog::updatekey() { PENDING("InputDialog.updatekey"); }

void InputDialog::updatePointer() { PENDING("InputDialog.updatePointer"); }

void InputDialog::keypress(int keyCode) { PENDING("InputDialog.keypress"); }
