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
import type { ProfilePiece } from "#kit/person/ProfileColumns.tsx";
import { useUserOperations } from "../store.ts";
import { AddressInfoBox } from "./AddressInfoBox.tsx";
import { CandidateBox } from "./CandidateBox.tsx";
import { LeadersInfoBox } from "./LeadersInfoBox.tsx";
import { UsersAvatarBox } from "./UsersAvatarBox.tsx";
import { UsersFilesBox } from "./UsersFilesBox.tsx";
import { UsersJobInfoBox } from "./UsersJobInfoBox.tsx";
import { UsersMainInfoBox } from "./UsersMainInfoBox.tsx";
import { UsersStatusInfoBox } from "./UsersStatusInfoBox.tsx";

function Face({ item }: { item: Employee }) {
  const { update } = useUserOperations();
  const mayChange = useCan()("users.avatar.other.write");
  return <UsersAvatarBox item={item} save={mayChange ? (avatar) => update(item.id, { avatar }) : undefined} />;
}

const backTo = ({ id }: Employee) => ({ returnTo: `/users/${id}`, returnToTitle: "users:pages.info.goBackButtonTitleSingle" });

function Leaders({ item }: { item: Employee }) {
  const navigate = useNavigate();
  return <LeadersInfoBox item={item} onShowMore={() => navigate(`/users/${item.id}/leaders`)} {...backTo(item)} />;
}

function Candidate({ item }: { item: Employee }) {
  const mayRead = useCan()("candidates.information.main.read");
  return mayRead && <CandidateBox item={item} {...backTo(item)} />;
}

/** What the employee's own record tells. A piece without anything to show draws nothing. */
export const employeePieces: ProfilePiece<Employee>[] = [
  { place: 3, reads: "email", draw: (item) => <UsersMainInfoBox item={item} /> },
  { place: 4, reads: "address", draw: (item) => <AddressInfoBox item={item} /> },
  { place: 6, at: 5, reads: "levelId", draw: (item) => <UsersJobInfoBox item={item} /> },
  { place: 5, at: 6, reads: "contacts", draw: ({ contacts }) => <AdditionalContactBox list={contacts} /> },
  { place: 10, reads: "portfolios", draw: ({ portfolios }) => <PortfolioBox list={portfolios ?? []} /> },
  { place: 14, reads: "educations", draw: ({ educations }) => <EducationBox list={educations} /> },
  { place: 15, reads: "children", draw: ({ children }) => <ChildBox list={children} icons={genderMarks} /> },
  { place: 25, reads: "note", draw: ({ note }) => <DescriptionBox description={note} titleName="notes" /> },
  { place: 29, draw: ({ createdAt, updatedAt }) => <SystemInfoBox createdAt={createdAt} updatedAt={updatedAt} /> },
  { place: 1, isBeside: true, draw: (item) => <Face item={item} /> },
  { place: 2, isBeside: true, draw: (item) => <UsersStatusInfoBox item={item} /> },
  { place: 7, isBeside: true, draw: (item) => <Leaders item={item} /> },
  { place: 28, at: 8, isBeside: true, draw: (item) => <Candidate item={item} /> },
  { place: 16, isBeside: true, reads: "files", draw: (item) => <UsersFilesBox item={item} /> },
];
