/*
 * Renders the boxes of a profile with made-up employees, so that their states can be compared
 * without a server record. Each full example passes an employee through `example`, which wraps the
 * profile layout in a store signed in with chosen permissions. The same employee can therefore be
 * seen through the eyes of HR, a colleague or the person concerned. The other employees are copies
 * of the first with a few fields replaced, so a change to `daria` shows up in them too.
 */
import { useState, type ReactNode } from "react";
import { Provider } from "react-redux";
import type { Permission } from "#common/permissions/index.ts";
import type { Employee } from "#core/records/employee.ts";
import { authSlice } from "#core/session/authSlice.ts";
import { createAppStore } from "#core/state/createAppStore.ts";
import { gallery } from "#kit/gallery/gallery.ts";
import { AddressInfoBox } from "./AddressInfoBox.tsx";
import { LeadersInfoBox } from "./LeadersInfoBox.tsx";
import { UsersAvatarBox } from "./UsersAvatarBox.tsx";
import { UsersJobInfoBox } from "./UsersJobInfoBox.tsx";
import { UsersMainInfoBox } from "./UsersMainInfoBox.tsx";
import { UsersStatusInfoBox } from "./UsersStatusInfoBox.tsx";
import { UsersTestPeriodRow } from "./UsersTestPeriodRow.tsx";

/**
 * One day is 86,400,000 milliseconds. Negative counts give past days, and the first ten characters
 * of the ISO string are the date in UTC, which can differ from the local one around midnight.
 */
const inDays = (count: number) => new Date(Date.now() + count * 86_400_000).toISOString().slice(0, 10);
const tags = ["Mentor", "Remote", "First aid", "Speaks Polish"].map((name) => ({ id: name, name, color: "sky" }));

// contains only the properties that the boxes use
const daria = {
  id: "daria",
  name: "Daria Kovalenko",
  email: "daria.kovalenko@northbeam.com",
  phone: "+380671234567",
  birthDate: "1991-03-14",
  gender: { name: "Female", icon: "female" },
  status: "active",
  role: { name: "Team lead" },
  position: { name: "Design lead" },
  level: { name: "Senior" },
  department: { name: "Design", headUser: { id: "daria", name: "Daria Kovalenko", status: "active" } },
  employment: { name: "Full-time" },
  timetable: { name: "Flexible week", monday: 8, tuesday: 8, wednesday: 8, thursday: 8, friday: 5.5 },
  salary: "4200",
  salaryCurrency: "EUR",
  hireDate: "2019-09-02",
  location: { country: "UA", postalCode: "01054", city: "Kyiv", address: "Bohdana Khmelnytskoho 17" },
  country: "UA",
  city: "Kyiv",
  address: "Yaroslaviv Val 14, apt. 22",
  postalCode: "01034",
  supervisorUser: { id: "clara", name: "Clara Brandt", status: "active" },
  tags,
} as unknown as Employee;

/**
 * The spread comes first so that the fields below replace the copied ones. Hiring lies 40 days
 * back and `testPeriod` 50 days ahead, so the probation is still running whenever the gallery is
 * opened.
 */
const newcomer = {
  ...daria,
  id: "tomasz",
  name: "Tomasz Wrona",
  status: "invited",
  invitationDate: new Date(),
  hireDate: inDays(-40),
  testPeriod: inDays(50),
  level: { name: "Principal consultant" },
  supervisorUser: { id: "clara", name: "Clara Brandt", status: "active", readonly: true },
} as unknown as Employee;

/**
 * The dismissal stays 12 days ahead, so this employee never turns into one who has already left.
 */
const leaving = {
  ...daria,
  id: "amara",
  dismissalDate: inDays(12),
  dismissalType: "mutualAgreement",
  dismissalComment: "Moves to another country",
} as Employee;

const everything: Permission[] = ["all"];

function SignedIn({ id = "viewer", permissions, children }: { id?: string; permissions: Permission[]; children: ReactNode }) {
  // The initializer runs once per mount, so rerenders keep the same store. Later changes of `id`
  // or `permissions` have no effect on it. Each example has its own store, which keeps permissions
  // from leaking between them.
  const [store] = useState(() => {
    const store = createAppStore([]);
    store.dispatch(authSlice.actions.touchToken({ id, permissions }));
    return store;
  });
  return <Provider store={store}>{children}</Provider>;
}

/**
 * The empty callbacks make the avatar buttons and the button for all leaders appear without doing
 * anything.
 */
const Profile = ({ item, status }: { item: Employee; status?: "loading" }) => (
  <div className="grid items-start gap-2 lg:grid-cols-[minmax(0,2fr)_minmax(0,1fr)]">
    <div className="grid gap-2">
      <UsersMainInfoBox item={item} status={status} />
      <AddressInfoBox item={item} status={status} />
      <UsersJobInfoBox item={item} status={status} />
    </div>
    <div className="grid gap-2">
      <UsersAvatarBox item={item} save={async () => {}} />
      <UsersStatusInfoBox item={item} status={status} />
      <LeadersInfoBox item={item} status={status} onShowMore={() => {}} />
    </div>
  </div>
);

type ExampleOptions = { permissions?: Permission[]; viewerId?: string; status?: "loading" };
/**
 * Returns a component rather than an element. Without `viewerId`, the default id "viewer" applies,
 * which matches none of the employees, so the profile is seen as someone else's.
 */
const example =
  (item: Employee, { permissions = everything, viewerId, status }: ExampleOptions = {}) =>
  () => (
    <SignedIn permissions={permissions} id={viewerId}>
      <Profile item={item} status={status} />
    </SignedIn>
  );

export default gallery("Boxes about an employee", {
  "For HR": example(daria),
  "Invited, on probation": example(newcomer),
  "Leaving soon": example(leaving),
  "For a colleague": example(leaving, { permissions: ["users.module.read"] }),
  "One's own": example(leaving, { permissions: ["profile.information.salary.read"], viewerId: leaving.id }),
  Loading: example(daria, { status: "loading" }),
  // Skips `SignedIn`, so these rows get no store or permissions from here.
  Rows: () => (
    <div className="grid w-72 gap-3">
      <UsersTestPeriodRow item={daria} />
      <UsersTestPeriodRow item={newcomer} showTags />
    </div>
  ),
});
