// Each measures one thing and tells whether it is fast enough.
bool decoding();

int main() {
    bool good = true;
    good &= decoding();
    return good ? 0 : 1;
}
