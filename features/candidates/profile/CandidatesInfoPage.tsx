import { useTranslation } from "react-i18next";
import { ActionsMenu } from "#kit/menu/ActionsMenu.tsx";
import { GoBackButton } from "#kit/page/GoBackButton.tsx";
import { PageContainer } from "#kit/page/PageContainer.tsx";
import { PageTitleHeader } from "#kit/page/PageTitleHeader.tsx";
import { PageWrapper } from "#kit/page/PageWrapper.tsx";
import { ProfileColumns } from "#kit/person/ProfileColumns.tsx";
import { useCandidate } from "../store.ts";
import { useCandidateCommands } from "../useCandidateCommands.tsx";
import { useMayRead } from "../useMayRead.ts";
import { mainPieces, sidePieces } from "./pieces.tsx";

/** All that the viewer may know of a candidate. */
export function CandidatesInfoPage() {
  const { t } = useTranslation("candidates");
  const { item } = useCandidate();
  const mayRead = useMayRead();
  const commandsOf = useCandidateCommands("page");
  return (
    <PageWrapper>
      <PageContainer maxWidth="2lg">
        <PageTitleHeader
          title={item?.name}
          subtitle={<GoBackButton to="/candidates" text={t("candidates:pages.info.goBackButtonTitle")} />}
          end={item && <ActionsMenu id={item.id} items={commandsOf(item)} color="white" />}
        />
        {item && <ProfileColumns main={mainPieces} side={sidePieces} item={item} mayRead={mayRead} />}
      </PageContainer>
    </PageWrapper>
  );
}
