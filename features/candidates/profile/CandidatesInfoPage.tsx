import { useTranslation } from "react-i18next";
import { useCommentsDrawer } from "#features/comments/public.ts";
import { ActionsMenu } from "#kit/menu/ActionsMenu.tsx";
import { GoBackButton } from "#kit/page/GoBackButton.tsx";
import { PageContainer } from "#kit/page/PageContainer.tsx";
import { PageTitleHeader } from "#kit/page/PageTitleHeader.tsx";
import { PageWrapper } from "#kit/page/PageWrapper.tsx";
import { RecordIncomplete } from "#kit/section/RecordFailed.tsx";
import { useCandidate } from "../store.ts";
import { useCandidateCommands } from "../useCandidateCommands.tsx";
import { CandidateProfile } from "./CandidateProfile.tsx";

// awaited before the page renders
export { ready } from "./CandidateProfile.tsx";

/** Shows a candidate. */
export function CandidatesInfoPage() {
  const { t } = useTranslation("candidates");
  const { item, hasFailed, load } = useCandidate();
  const commandsOf = useCandidateCommands("page");
  // an employee who was a candidate cannot read the comments on their own application
  const canHaveComments = !item?.byUser;
  const comments = useCommentsDrawer("candidates", item?.id, canHaveComments);
  return (
    <PageWrapper>
      <PageContainer maxWidth="2lg">
        <PageTitleHeader
          title={item?.name}
          subtitle={<GoBackButton to="/candidates" text={t("candidates:pages.info.goBackButtonTitle")} />}
          end={item && <ActionsMenu id={item.id} items={[comments.command, ...commandsOf(item)]} color="white" />}
        />
        {/* Not in the background, so that an error page appears if the candidate was deleted. */}
        {item && hasFailed && <RecordIncomplete retry={() => void load({ background: false })} />}
        {item && <CandidateProfile item={item} />}
        {comments.sideBar}
      </PageContainer>
    </PageWrapper>
  );
}
