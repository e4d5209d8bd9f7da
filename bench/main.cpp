// Each measures one thing and tells whether it is fast enough.
bool crowd();
bool decoding();
bool drawing();
bool ticking();

int main() {
    bool good = true;
    good &= decoding();
    good &= drawing();
    good &= crowd();
    good &= ticking();
    return good ? 0 : 1;
}
