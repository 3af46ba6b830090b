/*
 * Builds the card list of the user's own profile, where each entry draws one box from the record.
 * Entries with `reads` name the field that their `draw` function takes, and the others have a
 * `name`. `Face`, `Leaders` and `Balances` exist as components because they need hooks for
 * permissions, navigation or saving. Two boxes are imported under capitalised names, since JSX
 * would take a lower-case tag for an HTML element.
 */
import { useNavigate } from "react-router";
import { useCan } from "#core/session/useAuth.ts";
import { genderMarks } from "#features/genders/public.ts";
import { LeavePolicyAssignedInfoBox } from "#features/leave/public.ts";
import {
  addressInfoBox as AddressInfoBox,
  leadersInfoBox as LeadersInfoBox,
  UsersAvatarBox,
  UsersJobInfoBox,
  UsersMainInfoBox,
} from "#features/users/public.ts";
import { DescriptionBox } from "#kit/card/DescriptionBox.tsx";
import { SystemInfoBox } from "#kit/card/SystemInfoBox.tsx";
import { AdditionalContactBox } from "#kit/person/AdditionalContactBox.tsx";
import { ChildBox } from "#kit/person/ChildBox.tsx";
import { EducationBox } from "#kit/person/EducationBox.tsx";
import { PortfolioBox } from "#kit/person/PortfolioBox.tsx";
import type { ProfileCard } from "#kit/person/ProfileColumns.tsx";
import { useProfile, type Profile } from "../hooks.ts";
import { returnToProfile } from "../wayToProfile.ts";

type Of = { item: Profile };

/**
 * Connects the avatar box to the profile hook, so that a new picture is saved as a change of that
 * single field.
 */
function Face({ item }: Of) {
  const { update } = useProfile();
  // `compare: "some"` accepts one of the two permissions; without both, the box gets undefined in
  // place of a save function.
  const canChange = useCan()({ required: ["profile.avatar.change.write", "users.avatar.other.write"], compare: "some" });
  return <UsersAvatarBox item={item} save={canChange ? (avatar) => update({ avatar }) : undefined} />;
}

function Leaders({ item }: Of) {
  const navigate = useNavigate();
  // the complete list is a page of the employees section
  const seesPeople = useCan()("users.module.read");
  // The handler exists only for users who may read the employees section. `void` discards the
  // result of `navigate`, so the handler returns nothing.
  const showAll = seesPeople ? () => void navigate(`/users/${item.id}/leaders`) : undefined;
  return <LeadersInfoBox item={item} onShowMore={showAll} {...returnToProfile} />;
}

/**
 * Offers adding a request next to the balances, and sends `returnToProfile` along as navigation
 * state.
 */
function Balances({ item: { leaveAccruals } }: Of) {
  const navigate = useNavigate();
  // Stands below the hook call so that the number of hooks stays the same when balances arrive
  // later. An empty list passes this check, as only a missing one is falsy.
  if (!leaveAccruals) return null;
  const add = () => void navigate("/leave/new", { state: returnToProfile });
  return <LeavePolicyAssignedInfoBox isProfile list={leaveAccruals} onRequestAdd={add} />;
}

/** Cards of the user's own profile. On phones, both columns are merged into one. */
export const ownProfileCards: ProfileCard<Profile>[] = [
  { name: "face", isBeside: true, draw: (item) => <Face item={item} /> },
  { name: "main", draw: (item) => <UsersMainInfoBox item={item} /> },
  { name: "address", draw: (item) => <AddressInfoBox item={item} /> },
  { name: "job", draw: (item) => <UsersJobInfoBox item={item} /> },
  { reads: "contacts", draw: ({ contacts }) => <AdditionalContactBox list={contacts} /> },
  { reads: "portfolios", draw: ({ portfolios }) => <PortfolioBox list={portfolios ?? []} /> },
  { reads: "educations", draw: ({ educations }) => <EducationBox list={educations} /> },
  { reads: "children", draw: ({ children }) => <ChildBox list={children} icons={genderMarks} /> },
  { name: "leaveBalances", draw: (item) => <Balances item={item} /> },
  { reads: "note", draw: ({ note }) => <DescriptionBox description={note} titleName="notes" /> },
  { name: "leaders", isBeside: true, draw: (item) => <Leaders item={item} /> },
  { name: "system", isBeside: true, draw: ({ createdAt, updatedAt }) => <SystemInfoBox createdAt={createdAt} updatedAt={updatedAt} /> },
];
