import { useTranslation } from "react-i18next";
import { useNavigate } from "react-router";
import type { HiringStatus } from "#common/records/candidateHiring.ts";
import { useCan } from "#core/session/useAuth.ts";
import { FilesListViewBox, toAttachments } from "#features/files/public.ts";
import { addressInfoBox as AddressInfoBox, UsersAvatarBox, UsersMainInfoBox } from "#features/users/public.ts";
import { DescriptionBox } from "#kit/card/DescriptionBox.tsx";
import { SystemInfoBox } from "#kit/card/SystemInfoBox.tsx";
import { ActionIcon } from "#kit/feedback/ActionIcon.tsx";
import { AdditionalContactBox } from "#kit/person/AdditionalContactBox.tsx";
import { EducationBox } from "#kit/person/EducationBox.tsx";
import { ExperienceBox } from "#kit/person/ExperienceBox.tsx";
import { PortfolioBox } from "#kit/person/PortfolioBox.tsx";
import type { ProfilePiece } from "#kit/person/ProfileColumns.tsx";
import { candidateStatusStyles } from "../statusStyles.ts";
import { useCandidateOperations, type CandidateEntry } from "../store.ts";
import { HiringsBox } from "./HiringsBox.tsx";
import { AssociatedUserBox, RecruitersBox } from "./PeopleBoxes.tsx";

type Of = { item: CandidateEntry };

/** How to reach a candidate, and how it stands. */
export function CandidatesMainInfoBox({ item }: Of) {
  const { t } = useTranslation("candidates");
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

function Face({ item }: Of) {
  const { update } = useCandidateOperations();
  const mayChange = useCan()("candidates.information.main.write") && !item.readonly;
  return <UsersAvatarBox item={item} save={mayChange ? (avatar) => update(item.id, { avatar }) : undefined} />;
}

function Files({ item: { id, files, readonly } }: Of) {
  const navigate = useNavigate();
  const { get, update } = useCandidateOperations();
  return (
    <FilesListViewBox
      files={files}
      permissionsDownload="candidates.information.files.download"
      permissionsDelete="candidates.information.files.write"
      withDelete={!readonly}
      onDelete={(gone) => void update(id, { files: toAttachments((get(id)?.files ?? []).filter((file) => file.id !== gone.id)) })}
      onShowMore={() => void navigate(`/candidates/${id}/files`)}
    />
  );
}

/** A hiring whose vacancy is gone is not shown. */
const hiringsOf = ({ linkedVacancies }: CandidateEntry, mode: HiringStatus) => (
  <HiringsBox mode={mode} list={(linkedVacancies ?? []).filter(({ status, vacancy }) => status === mode && vacancy)} />
);

/** What the candidate's own record tells. A piece without anything to show draws nothing. */
export const candidatePieces: ProfilePiece<CandidateEntry>[] = [
  { place: 2, draw: (item) => <CandidatesMainInfoBox item={item} /> },
  { place: 3, reads: "address", draw: (item) => <AddressInfoBox of="candidates" item={item} /> },
  { place: 4, reads: "contacts", draw: ({ contacts }) => <AdditionalContactBox list={contacts} /> },
  { place: 10, at: 5, reads: "portfolios", draw: ({ portfolios }) => <PortfolioBox list={portfolios ?? []} /> },
  { place: 8, reads: "educations", draw: ({ educations }) => <EducationBox list={educations} /> },
  { place: 9, reads: "experiences", draw: ({ experiences }) => <ExperienceBox list={experiences} /> },
  { place: 20, draw: ({ note }) => <DescriptionBox description={note} titleName="notes" /> },
  { place: 23, draw: ({ createdAt, updatedAt }) => <SystemInfoBox createdAt={createdAt} updatedAt={updatedAt} /> },
  { place: 1, isBeside: true, draw: (item) => <Face item={item} /> },
  { at: 2, isBeside: true, draw: (item) => <AssociatedUserBox item={item} /> },
  { place: 5, isBeside: true, reads: "usersCandidates", draw: (item) => <RecruitersBox item={item} /> },
  { place: 6, isBeside: true, reads: "linkedVacancies", draw: (item) => hiringsOf(item, "active") },
  { place: 7, isBeside: true, reads: "linkedVacancies", draw: (item) => hiringsOf(item, "archived") },
  { place: 14, isBeside: true, reads: "files", draw: (item) => <Files item={item} /> },
];
