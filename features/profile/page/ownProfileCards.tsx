/*
 * Describes the cards of the personal tab as data, which `PersonalTab` passes to `ProfileColumns`
 * along with the record and a read check. An entry has either a `name` or a `property`, the latter
 * being the field of the record that its `render` function reads. `Avatar`, `Leaders` and
 * `Balances` are components of their own because they call hooks, which must not run inside a
 * plain callback.
 */
import { useNavigate } from "react-router";
import { useCan } from "#core/session/useAuth.ts";
import { genderSymbols } from "#features/genders/public.ts";
import { LeavePolicyAssignedInfoBox } from "#features/leave/public.ts";
import { AddressInfoBox, LeadersInfoBox, UsersAvatarBox, UsersJobInfoBox, UsersMainInfoBox } from "#features/users/public.ts";
import { DescriptionBox } from "#kit/card/DescriptionBox.tsx";
import { SystemInfoBox } from "#kit/card/SystemInfoBox.tsx";
import { AdditionalContactBox } from "#kit/person/AdditionalContactBox.tsx";
import { ChildBox } from "#kit/person/ChildBox.tsx";
import { EducationBox } from "#kit/person/EducationBox.tsx";
import { PortfolioBox } from "#kit/person/PortfolioBox.tsx";
import type { ProfileCard } from "#kit/person/ProfileColumns.tsx";
import { useProfile, type Profile } from "../hooks.ts";
import { returnToProfile } from "../returnToProfile.ts";

type CardProps = { item: Profile };

/**
 * Changes the picture through `update` from the profile hook, sending the avatar as the only
 * field.
 */
function Avatar({ item }: CardProps) {
  const { update } = useProfile();
  // Either permission is enough. With neither, `save` is undefined, so the box receives no way to
  // store a picture.
  const canChange = useCan()({ required: ["profile.avatar.change.write", "users.avatar.other.write"], compare: "some" });
  return <UsersAvatarBox item={item} save={canChange ? (avatar) => update({ avatar }) : undefined} />;
}

function Leaders({ item }: CardProps) {
  const navigate = useNavigate();
  // the complete list is on a page of the employees section, which the user may not be able to open
  const canReadPeople = useCan()("users.module.read");
  // Without the permission, the handler is undefined rather than one that leads to a page the user
  // can't open.
  const showAll = canReadPeople ? () => void navigate(`/users/${item.id}/leaders`) : undefined;
  // The spread passes `returnTo` and `returnToTitle` as two separate props, whereas `Balances`
  // hands over the whole object as navigation state.
  return <LeadersInfoBox item={item} onShowMore={showAll} {...returnToProfile} />;
}

/**
 * Shows the leave balances and opens the form for a new request, which gets the way back to the
 * profile as navigation state.
 */
function Balances({ item: { leaveAccruals } }: CardProps) {
  const navigate = useNavigate();
  // Must come after `useNavigate`, since hooks have to run in the same order on each render. Null
  // or undefined balances give no card, but an empty list is still passed on.
  if (!leaveAccruals) return null;
  const add = () => void navigate("/leave/new", { state: returnToProfile });
  return <LeavePolicyAssignedInfoBox isProfile list={leaveAccruals} onRequestAdd={add} />;
}

/** Cards of the user's own profile. On phones, both columns are merged into one. */
export const ownProfileCards: ProfileCard<Profile>[] = [
  { name: "face", isInSidebar: true, render: (item) => <Avatar item={item} /> },
  { name: "main", render: (item) => <UsersMainInfoBox item={item} /> },
  { name: "address", render: (item) => <AddressInfoBox item={item} /> },
  { name: "job", render: (item) => <UsersJobInfoBox item={item} /> },
  { property: "contacts", render: ({ contacts }) => <AdditionalContactBox list={contacts} /> },
  { property: "portfolios", render: ({ portfolios }) => <PortfolioBox list={portfolios ?? []} /> },
  { property: "educations", render: ({ educations }) => <EducationBox list={educations} /> },
  { property: "children", render: ({ children }) => <ChildBox list={children} icons={genderSymbols} /> },
  { name: "leaveBalances", render: (item) => <Balances item={item} /> },
  { property: "note", render: ({ note }) => <DescriptionBox description={note} titleName="notes" /> },
  { name: "leaders", isInSidebar: true, render: (item) => <Leaders item={item} /> },
  {
    name: "system",
    isInSidebar: true,
    // Takes just the two timestamps from the record.
    render: ({ createdAt, updatedAt }) => <SystemInfoBox createdAt={createdAt} updatedAt={updatedAt} />,
  },
];
