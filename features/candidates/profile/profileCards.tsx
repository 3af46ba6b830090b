/*
 * Describes the candidate page as an ordered array of cards, each pairing its placement with a
 * render function that receives the candidate. Most cards hand a property to a shared box, while
 * the avatar, file and status cards need hooks and are therefore components of their own. The
 * hirings are rendered twice from linkedVacancies, once for each status. Hirings without a vacancy
 * are filtered out there, and HiringCard depends on this because it reads the vacancy without a
 * check.
 */
import { useTranslation } from "react-i18next";
import { useNavigate } from "react-router";
import type { HiringStatus } from "#common/records/candidateHiring.ts";
import { useCan } from "#core/session/useAuth.ts";
import { FilesListViewBox } from "#features/files/public.ts";
import { AddressInfoBox, UsersAvatarBox, UsersMainInfoBox } from "#features/users/public.ts";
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

type CardProps = { item: CandidateEntry };

/** Shows a candidate's contact details and status. */
export function CandidatesMainInfoBox({ item }: CardProps) {
  const { t } = useTranslation("candidates");
  // Used as a key twice: for the icon in candidateStatusStyles and for the label in the
  // translations. A status missing from the styles would leave the icon without properties.
  const { status } = item;
  // The shared box draws the contact details; the candidate's status is added to it as an extra
  // row.
  return (
    <UsersMainInfoBox
      of="candidates"
      item={item}
      extraRows={[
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
 * A component rather than an inline render function, since it calls hooks.
 */
function Avatar({ item }: CardProps) {
  const { update } = useCandidateOperations();
  // The write permission alone is not enough, as a read-only candidate must not get a new picture.
  const canChange = useCan()("candidates.information.main.write") && !item.readonly;
  // With save undefined, the box has nothing to call for a new picture. Otherwise the chosen
  // avatar is the only property sent in the update.
  return <UsersAvatarBox item={item} save={canChange ? (avatar) => update(item.id, { avatar }) : undefined} />;
}

/**
 * Takes only the three properties it needs. The id serves both the update and the path of the
 * files page.
 */
function Files({ item: { id, files, readonly } }: CardProps) {
  const navigate = useNavigate();
  const { update } = useCandidateOperations();
  // The two permission names are passed on for the box to apply, while withDelete adds the
  // condition that depends on this candidate. Deleting the file "7" sends { remove: ["7"] }, so
  // the other files are not part of the request. Neither callback waits for its result, which void
  // makes explicit.
  return (
    <FilesListViewBox
      files={files}
      permissionsDownload="candidates.information.files.download"
      permissionsDelete="candidates.information.files.write"
      withDelete={!readonly}
      onDelete={(deletedFile) => void update(id, { files: { remove: [deletedFile.id] } })}
      onShowMore={() => void navigate(`/candidates/${id}/files`)}
    />
  );
}

/** Shows the active or archived hirings, except for those whose vacancy was deleted. */
const renderHirings = ({ linkedVacancies }: CandidateEntry, mode: HiringStatus) => (
  <HiringsBox mode={mode} list={(linkedVacancies ?? []).filter(({ status, vacancy }) => status === mode && vacancy)} />
);

/** The cards of a candidate's page. Empty ones render nothing. */
export const candidateCards: ProfileCard<CandidateEntry>[] = [
  { name: "face", isInSidebar: true, render: (item) => <Avatar item={item} /> },
  { name: "employee", isWideOnly: true, isInSidebar: true, render: (item) => <AssociatedUserBox item={item} /> },
  { name: "main", render: (item) => <CandidatesMainInfoBox item={item} /> },
  { property: "address", render: (item) => <AddressInfoBox of="candidates" item={item} /> },
  { property: "contacts", render: ({ contacts }) => <AdditionalContactBox list={contacts} /> },
  { name: "recruiters", isInSidebar: true, property: "usersCandidates", render: (item) => <RecruitersBox item={item} /> },
  { name: "hirings", isInSidebar: true, property: "linkedVacancies", render: (item) => renderHirings(item, "active") },
  { name: "pastHirings", isInSidebar: true, property: "linkedVacancies", render: (item) => renderHirings(item, "archived") },
  { property: "educations", render: ({ educations }) => <EducationBox list={educations} /> },
  { property: "experiences", render: ({ experiences }) => <ExperienceBox list={experiences} /> },
  { afterInColumn: "contacts", property: "portfolios", render: ({ portfolios }) => <PortfolioBox list={portfolios ?? []} /> },
  { isInSidebar: true, property: "files", render: (item) => <Files item={item} /> },
  { name: "note", render: ({ note }) => <DescriptionBox description={note} titleName="notes" /> },
  { name: "system", render: ({ createdAt, updatedAt }) => <SystemInfoBox createdAt={createdAt} updatedAt={updatedAt} /> },
];
