// The pictures, effects and descriptions that clients fetch when they first need them.
#include <algorithm>

#include "server/core/Game.h"
#include "server/net/Opcodes.h"

namespace server {

// Sends the pictures that a client needs at its first start, in groups. The client shows the name of each group.
void Game::sendPicturePack(Client& client, const Request& request) {
    lastZoom = client.zoom = std::max(1, int(request.number("zoom")));
    for (const auto& group : world["rules"]["picturePack"]) {
        std::vector<std::pair<std::string, Bytes>> found;
        for (const auto& name : group.texts())
            if (auto png = world.resource(group.name + "/" + name + ".png", client.zoom); !png.empty())
                found.emplace_back(group.name + "_" + name + ".png", std::move(png));
        myWriter head;
        head.writeUTF(group.name);
        head.writeShort(int(found.size()));
        client.send(SET_SHOW_IMAGE_ANDROID, head);
        for (const auto& [name, png] : found) {
            myWriter out;
            out.writeUTF(name);
            out.write(png);
            client.send(SAVE_IMAGE_ANDROID, out);
        }
    }
    client.send(OK_IMAGE_ANDROID);
}

void Game::sendPicture(Client& client, const Request& request) {
    const int number = int(request.number("id"));
    if (faults.silentPictures.count(number)) return;
    auto png = world.picture(number, zoomOf(client));
    // Most clients have the sheets of effects built in. Those on old handsets or with low graphics ask for the sheets.
    if (png.empty() && number >= 24000 && number < 26000)
        png = world.resource("eff/g" + std::to_string(number % 1000) + ".png", zoomOf(client));
    if (png.empty()) return;  // there is no such picture; the client will ask again
    myWriter out;
    out.writeShort(number);
    out.write(png);
    client.send(out.size() > 0xFFFF ? LOAD_IMAGE_BIG : LOAD_IMAGE, out);
}

void Game::sendBodyPart(Client& client, const Request& request) {
    myWriter out;
    if (world.writePart(out, int(request.number("index")))) client.send(GET_DATA_PART, out);
}

void Game::sendTemplate(Client& client, const Request& request) {
    const int kind = int(request.number("type"));
    const int id = int(request.number("id"));
    const char* file = kind == 1    ? "monsters"
                       : kind == 4  ? "potions"
                       : kind == 97 ? "casts"
                       : kind == 98 ? "things"
                                    : nullptr;
    const auto* found = file ? world.find(file, id) : nullptr;
    myWriter out;
    out.writeByte(kind);
    int delay = 0;
    if (kind == 96) {
        const auto& powers = world["rules"]["hiddenPowers"];
        if (id < 0 || id >= powers.size()) return;
        out.writeByte(id);
        out.writeUTF(powers[id].text(client.language));
    } else if (!found) {
        return;  // there is no such entry
    } else if (kind == 1) {
        world.writeMonster(out, *found, client.language);
    } else if (kind == 4) {
        write(out, World::potionLayout, *found, client.language);
    } else if (kind == 97) {
        write(out, "S id, B frames{B .}", *found, client.language);
    } else {
        out.writeShort(id);
        world.writeThing(out, *found);
        delay = int(found->number("late", 0));  // milliseconds until the answer; below 0: no answer comes
    }
    if (delay == 0) client.send(CMD_GET_TEMPLATE, out);
    // The faster the world's time goes, the sooner the answer comes.
    if (delay > 0) client.later(delay / worldSpeed, [&client, out] { client.send(CMD_GET_TEMPLATE, out); });
}

// Sends the package of an effect on figures: its pictures, and how they play. sendAmbientEffect() sends the packages of
// effects on maps.
void Game::sendEffect(Client& client, const Request& request) {
    const auto package = world.resource("server/effect" + std::to_string(request.number("id")), zoomOf(client));
    if (package.empty() || request.number("type") != 0) return;
    myWriter out;
    out.writeByte(0);
    out.write(package);
    client.send(out.size() > 0xFFFF ? GET_BYTE_DATA_EFF_BIG : GET_BYTE_DATA_EFF, out);
}

void Game::sendAmbientEffect(Client& client, const Request& request) {
    const auto package = world.resource("server/ambient" + std::to_string(request.number("id")), zoomOf(client));
    if (package.empty()) return;
    myWriter out;
    out.write(package);
    client.send(EFF_AUTO, out);
}

void Game::describePotion(Client& client, const Request& request) {
    const auto* potion = world.find("potions", int(request.number("index")));
    if (!potion) return;
    myWriter out;
    write(out, "S id, U about", *potion, client.language);
    client.send(GET_DATA_INFO_POTION, out);
}

}  // namespace server
