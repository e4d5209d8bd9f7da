// Handles and lists: what happens when something is missing, and when objects die.
#include "platform/handles.h"

#include <gtest/gtest.h>

namespace {

// The counter shows when objects are really destroyed, which handles alone can't tell. The
// arguments of make arrive in create, so make<Parrot>(7) has the age 7.
struct Parrot : Object {
    static inline int alive = 0;
    Parrot() { alive++; }
    ~Parrot() override { alive--; }
    int age = 0;
    Ref<Parrot> friend_;
    void create(int years) { age = years; }
};

TEST(Handles, AnEmptyHandleEndsOnlyTheGuardedWork) {
    const Ref<Parrot> none;
    bool after = false;
    EXPECT_FALSE(guarded("talk to a parrot", [&] {
        // Using the empty handle ends the guarded work here, so the next line is not reached and
        // guarded returns false. A division by zero through quot ends in the same way.
        none->age = 3;
        after = true;
    }));
    EXPECT_FALSE(after);
    EXPECT_FALSE(guarded("share among none", [] { (void)quot(10, 0); }));
}

TEST(Handles, AnObjectWithoutHandlesLivesUntilTheEngineDestroysIt) {
    Weak<Parrot> seen;
    EXPECT_FALSE(seen.isSet());
    {
        const auto polly = make<Parrot>(7);
        seen = polly;
        EXPECT_EQ(seen.get()->age, 7);
        EXPECT_TRUE(seen.get() == polly);
    }
    // The last handle is gone, yet the destructor waits for destroyAll. The weak handle already
    // yields nothing, but still knows that it was once set.
    EXPECT_EQ(Parrot::alive, 1);
    EXPECT_FALSE(seen.get());
    EXPECT_TRUE(seen.isSet());
    engine::Leaving::destroyAll();
    EXPECT_EQ(Parrot::alive, 0);
}

TEST(Lists, BadIndexesAreHarmlessWhereCallersRelyOnIt) {
    const auto list = make<mVector<Parrot>>();
    const auto a = make<Parrot>(1);
    const auto b = make<Parrot>(2);
    list->addElement(a);
    list->insertElementAt(b, 1);
    EXPECT_FALSE(list->elementAt(-1));
    EXPECT_FALSE(list->elementAt(2));
    list->removeElementAt(2);
    list->setElementAt(a, -1);
    EXPECT_EQ(list->indexOf(b), 1);
    // Reading, replacing and removing ignore a bad index; inserting beyond the end throws.
    EXPECT_THROW(list->insertElementAt(a, 4), Failure);
    list->removeElement(a);
    EXPECT_TRUE(list->firstElement() == b);
    list->removeAllElements();
    EXPECT_THROW(list->lastElement(), Failure);
}

}  // namespace
