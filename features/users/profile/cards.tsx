/*
 * Declares the cards of an employee's profile as data: a list of entries, each with a `render`
 * function that turns the employee into a box. Small wrapper components stand in front of the
 * boxes that need hooks, as hooks belong in components and not in plain callbacks. The entries can
 * refer to each other: `afterInColumn` holds the `name` or the `property` of another card, such as
 * "address" or "candidate", so renaming one means adapting the reference too.
 */
import { useNavigate } from "react-router";
import type { Employee } from "#core/records/employee.ts";
import { useCan } from "#core/session/useAuth.ts";
import { genderSymbols } from "#features/genders/public.ts";
import { DescriptionBox } from "#kit/card/DescriptionBox.tsx";
import { SystemInfoBox } from "#kit/card/SystemInfoBox.tsx";
import { AdditionalContactBox } from "#kit/person/AdditionalContactBox.tsx";
import { ChildBox } from "#kit/person/ChildBox.tsx";
import { EducationBox } from "#kit/person/EducationBox.tsx";
import { PortfolioBox } from "#kit/person/PortfolioBox.tsx";
import type { ProfileCard } from "#kit/person/ProfileColumns.tsx";
import { useUserOperations } from "../store.ts";
import { useCanChange } from "../useCanChange.ts";
import { AddressInfoBox } from "./AddressInfoBox.tsx";
import { CandidateBox } from "./CandidateBox.tsx";
import { LeadersInfoBox } from "./LeadersInfoBox.tsx";
import { UsersAvatarBox } from "./UsersAvatarBox.tsx";
import { UsersFilesBox } from "./UsersFilesBox.tsx";
import { UsersJobInfoBox } from "./UsersJobInfoBox.tsx";
import { UsersMainInfoBox } from "./UsersMainInfoBox.tsx";
import { UsersStatusInfoBox } from "./UsersStatusInfoBox.tsx";

/**
 * Changing the picture takes two rights: the general one for pictures and the one for this
 * particular employee. If either is missing, `save` is undefined and the box receives no way to
 * store a picture.
 */
function Picture({ item }: { item: Employee }) {
  const { update } = useUserOperations();
  // Read on a line of its own so that the hook runs on every render. Placed directly after the
  // `&&` below, it would be skipped whenever the first check fails, which breaks React's order of
  // hooks.
  const canChangePictures = useCan()("users.avatar.other.write");
  const canChange = useCanChange()(item) && canChangePictures;
  return <UsersAvatarBox item={item} save={canChange ? (avatar) => update(item.id, { avatar }) : undefined} />;
}

/**
 * Tells the page opened from a card where its back link leads: for the id "7" to "/users/7". The
 * title is a translation key, not finished text.
 */
const returnState = ({ id }: Employee) => ({ returnTo: `/users/${id}`, returnToTitle: "users:pages.info.goBackButtonTitleSingle" });

/**
 * The target of "show more" is the `:id/leaders` route of this feature.
 */
function Leaders({ item }: { item: Employee }) {
  const navigate = useNavigate();
  return <LeadersInfoBox item={item} onShowMore={() => navigate(`/users/${item.id}/leaders`)} {...returnState(item)} />;
}

/**
 * Without the right to read candidates this returns `false`, which React renders as nothing, so
 * `CandidateBox` is not mounted at all.
 */
function Candidate({ item }: { item: Employee }) {
  const canRead = useCan()("candidates.information.main.read");
  return canRead && <CandidateBox item={item} {...returnState(item)} />;
}

/** Cards with the employee's own data. Cards without data render nothing. */
export const employeeCards: ProfileCard<Employee>[] = [
  { name: "face", isInSidebar: true, render: (item) => <Picture item={item} /> },
  { name: "status", isInSidebar: true, render: (item) => <UsersStatusInfoBox item={item} /> },
  { name: "main", property: "email", render: (item) => <UsersMainInfoBox item={item} /> },
  { property: "address", render: (item) => <AddressInfoBox item={item} /> },
  { property: "contacts", render: ({ contacts }) => <AdditionalContactBox list={contacts} /> },
  { name: "job", afterInColumn: "address", property: "levelId", render: (item) => <UsersJobInfoBox item={item} /> },
  { name: "leaders", isInSidebar: true, render: (item) => <Leaders item={item} /> },
  { property: "portfolios", render: ({ portfolios }) => <PortfolioBox list={portfolios ?? []} /> },
  { property: "educations", render: ({ educations }) => <EducationBox list={educations} /> },
  { property: "children", render: ({ children }) => <ChildBox list={children} icons={genderSymbols} /> },
  { afterInColumn: "candidate", isInSidebar: true, property: "files", render: (item) => <UsersFilesBox item={item} /> },
  { property: "note", render: ({ note }) => <DescriptionBox description={note} titleName="notes" /> },
  { name: "candidate", isInSidebar: true, render: (item) => <Candidate item={item} /> },
  { name: "system", render: ({ createdAt, updatedAt }) => <SystemInfoBox createdAt={createdAt} updatedAt={updatedAt} /> },
];
