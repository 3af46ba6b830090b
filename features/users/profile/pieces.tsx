/*
 * Describes the boxes of an employee's profile as a list of entries, each with a `draw` function
 * that receives the employee. Most entries hand the record, or one field of it, straight to a box.
 * Face, leaders and candidate go through local components because they call hooks for rights,
 * navigation or saving. `afterInColumn` points to another entry by its `name` or by what it
 * `reads`, as with "leaders" and "address", so both ends must be changed together.
 */
import { useNavigate } from "react-router";
import type { Employee } from "#core/records/employee.ts";
import { useCan } from "#core/session/useAuth.ts";
import { genderMarks } from "#features/genders/public.ts";
import { DescriptionBox } from "#kit/card/DescriptionBox.tsx";
import { SystemInfoBox } from "#kit/card/SystemInfoBox.tsx";
import { AdditionalContactBox } from "#kit/person/AdditionalContactBox.tsx";
import { ChildBox } from "#kit/person/ChildBox.tsx";
import { EducationBox } from "#kit/person/EducationBox.tsx";
import { PortfolioBox } from "#kit/person/PortfolioBox.tsx";
import type { ProfileCard } from "#kit/person/ProfileColumns.tsx";
import { useUserOperations } from "../store.ts";
import { AddressInfoBox } from "./AddressInfoBox.tsx";
import { CandidateBox } from "./CandidateBox.tsx";
import { LeadersInfoBox } from "./LeadersInfoBox.tsx";
import { UsersAvatarBox } from "./UsersAvatarBox.tsx";
import { UsersFilesBox } from "./UsersFilesBox.tsx";
import { UsersJobInfoBox } from "./UsersJobInfoBox.tsx";
import { UsersMainInfoBox } from "./UsersMainInfoBox.tsx";
import { UsersStatusInfoBox } from "./UsersStatusInfoBox.tsx";

/**
 * The right to change pictures is expressed by the presence of `save`: with it, a new picture is
 * stored through `update` with `avatar` as the sole changed field; without it, the box gets
 * undefined.
 */
function Face({ item }: { item: Employee }) {
  const { update } = useUserOperations();
  const canChange = useCan()("users.avatar.other.write");
  return <UsersAvatarBox item={item} save={canChange ? (avatar) => update(item.id, { avatar }) : undefined} />;
}

/**
 * Shared by the leaders and candidate boxes, so both lead back to the same profile: the id "7"
 * gives "/users/7". `returnToTitle` is passed on as an untranslated key.
 */
const backTo = ({ id }: Employee) => ({ returnTo: `/users/${id}`, returnToTitle: "users:pages.info.goBackButtonTitleSingle" });

/**
 * `useNavigate` needs a component inside the router, which is why this wrapper exists instead of a
 * direct call in the list.
 */
function Leaders({ item }: { item: Employee }) {
  const navigate = useNavigate();
  return <LeadersInfoBox item={item} onShowMore={() => navigate(`/users/${item.id}/leaders`)} {...backTo(item)} />;
}

/**
 * The right is checked before the box is created, so for users without it `CandidateBox` neither
 * mounts nor runs its hooks.
 */
function Candidate({ item }: { item: Employee }) {
  const canRead = useCan()("candidates.information.main.read");
  return canRead && <CandidateBox item={item} {...backTo(item)} />;
}

/** Cards with the employee's own data. Cards without data render nothing. */
export const employeeCards: ProfileCard<Employee>[] = [
  { name: "face", isBeside: true, draw: (item) => <Face item={item} /> },
  { name: "status", isBeside: true, draw: (item) => <UsersStatusInfoBox item={item} /> },
  { name: "main", reads: "email", draw: (item) => <UsersMainInfoBox item={item} /> },
  { reads: "address", draw: (item) => <AddressInfoBox item={item} /> },
  { reads: "contacts", draw: ({ contacts }) => <AdditionalContactBox list={contacts} /> },
  { name: "job", afterInColumn: "address", reads: "levelId", draw: (item) => <UsersJobInfoBox item={item} /> },
  { name: "leaders", isBeside: true, draw: (item) => <Leaders item={item} /> },
  { reads: "portfolios", draw: ({ portfolios }) => <PortfolioBox list={portfolios ?? []} /> },
  { reads: "educations", draw: ({ educations }) => <EducationBox list={educations} /> },
  { reads: "children", draw: ({ children }) => <ChildBox list={children} icons={genderMarks} /> },
  { isBeside: true, reads: "files", draw: (item) => <UsersFilesBox item={item} /> },
  { reads: "note", draw: ({ note }) => <DescriptionBox description={note} titleName="notes" /> },
  { name: "candidate", afterInColumn: "leaders", isBeside: true, draw: (item) => <Candidate item={item} /> },
  { name: "system", draw: ({ createdAt, updatedAt }) => <SystemInfoBox createdAt={createdAt} updatedAt={updatedAt} /> },
];
