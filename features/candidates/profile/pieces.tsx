/*
 * Defines the cards of a candidate's page as a list of descriptors, each with a draw function that
 * turns the candidate into a box. Small wrapper components add what the shared boxes cannot know,
 * such as permissions, the update operation and navigation. Active and past hirings come from the
 * same linkedVacancies, split by status. That filter also drops entries without a vacancy, which
 * HiringCard relies on. Changes to the avatar and the files go through the update operation of the
 * candidate store.
 */
import { useTranslation } from "react-i18next";
import { useNavigate } from "react-router";
import type { HiringStatus } from "#common/records/candidateHiring.ts";
import { useCan } from "#core/session/useAuth.ts";
import { FilesListViewBox } from "#features/files/public.ts";
import { addressInfoBox as AddressInfoBox, UsersAvatarBox, UsersMainInfoBox } from "#features/users/public.ts";
import { DescriptionBox } from "#kit/card/DescriptionBox.tsx";
import { SystemInfoBox } from "#kit/card/SystemInfoBox.tsx";
import { ActionIcon } from "#kit/feedback/ActionIcon.tsx";
import { AdditionalContactBox } from "#kit/person/AdditionalContactBox.tsx";
import { EducationBox } from "#kit/person/EducationBox.tsx";
import { ExperienceBox } from "#kit/person/ExperienceBox.tsx";
import { PortfolioBox } from "#kit/person/PortfolioBox.tsx";
import type { ProfileCard } from "#kit/person/ProfileColumns.tsx";
import { candidateStatusStyles } from "../statusStyles.ts";
import { useCandidateOperations, type CandidateEntry } from "../store.ts";
import { HiringsBox } from "./HiringsBox.tsx";
import { AssociatedUserBox, RecruitersBox } from "./PeopleBoxes.tsx";

type Of = { item: CandidateEntry };

/** Shows a candidate's contact details and status. */
export function CandidatesMainInfoBox({ item }: Of) {
  const { t } = useTranslation("candidates");
  // Selects both the icon's style and the translated label, so a new status needs an entry in
  // candidateStatusStyles and a text.
  const { status } = item;
  return (
    <UsersMainInfoBox
      of="candidates"
      item={item}
      more={[
        {
          icon: <ActionIcon {...candidateStatusStyles[status]} />,
          tooltip: t("candidates:components.mainInfoBox.iconTooltip.status"),
          text: t(`candidates:constants.status.${status}`),
        },
      ]}
    />
  );
}

/**
 * Shows the candidate's picture and lets it be replaced if the candidate may be changed.
 */
function Face({ item }: Of) {
  const { update } = useCandidateOperations();
  // Both conditions are needed: a read-only candidate stays unchangeable even for a user with the
  // write permission.
  const canChange = useCan()("candidates.information.main.write") && !item.readonly;
  // Leaving out the save function is how the box learns that the picture cannot be changed. The
  // update carries the avatar alone, not the whole record.
  return <UsersAvatarBox item={item} save={canChange ? (avatar) => update(item.id, { avatar }) : undefined} />;
}

/**
 * Connects the shared file list to the candidate: deleting updates the record, and showing more
 * opens the candidate's files page.
 */
function Files({ item: { id, files, readonly } }: Of) {
  const navigate = useNavigate();
  const { update } = useCandidateOperations();
  // A deletion sends just the id to remove, for example { remove: ["7"] }, instead of the
  // remaining files. The list therefore needs no merging here. For a read-only candidate,
  // withDelete is false whatever the user's permissions are.
  return (
    <FilesListViewBox
      files={files}
      permissionsDownload="candidates.information.files.download"
      permissionsDelete="candidates.information.files.write"
      withDelete={!readonly}
      onDelete={(gone) => void update(id, { files: { remove: [gone.id] } })}
      onShowMore={() => void navigate(`/candidates/${id}/files`)}
    />
  );
}

/** Hirings whose vacancy was deleted are not shown. */
const hiringsOf = ({ linkedVacancies }: CandidateEntry, mode: HiringStatus) => (
  <HiringsBox mode={mode} list={(linkedVacancies ?? []).filter(({ status, vacancy }) => status === mode && vacancy)} />
);

/** The cards of a candidate's page. Empty ones render nothing. */
export const candidateCards: ProfileCard<CandidateEntry>[] = [
  { name: "face", isBeside: true, draw: (item) => <Face item={item} /> },
  { name: "employee", isWideOnly: true, isBeside: true, draw: (item) => <AssociatedUserBox item={item} /> },
  { name: "main", draw: (item) => <CandidatesMainInfoBox item={item} /> },
  { reads: "address", draw: (item) => <AddressInfoBox of="candidates" item={item} /> },
  { reads: "contacts", draw: ({ contacts }) => <AdditionalContactBox list={contacts} /> },
  { name: "recruiters", isBeside: true, reads: "usersCandidates", draw: (item) => <RecruitersBox item={item} /> },
  { name: "hirings", isBeside: true, reads: "linkedVacancies", draw: (item) => hiringsOf(item, "active") },
  { name: "pastHirings", isBeside: true, reads: "linkedVacancies", draw: (item) => hiringsOf(item, "archived") },
  { reads: "educations", draw: ({ educations }) => <EducationBox list={educations} /> },
  { reads: "experiences", draw: ({ experiences }) => <ExperienceBox list={experiences} /> },
  { afterInColumn: "contacts", reads: "portfolios", draw: ({ portfolios }) => <PortfolioBox list={portfolios ?? []} /> },
  { isBeside: true, reads: "files", draw: (item) => <Files item={item} /> },
  { name: "note", draw: ({ note }) => <DescriptionBox description={note} titleName="notes" /> },
  { name: "system", draw: ({ createdAt, updatedAt }) => <SystemInfoBox createdAt={createdAt} updatedAt={updatedAt} /> },
];
