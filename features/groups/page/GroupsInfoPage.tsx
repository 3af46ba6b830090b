import Alert from "@mui/material/Alert";
import { useTranslation } from "react-i18next";
import { CardFrame } from "#kit/card/CardFrame.tsx";
import { MarkdownViewer } from "#kit/markdown/MarkdownViewer.tsx";
import { RecordPage } from "#kit/section/RecordPage.tsx";
import { ShowMoreText } from "#kit/text/ShowMoreText.tsx";
import { GroupWall } from "../wall/GroupWall.tsx";
import { groups, type GroupEntry } from "../store.ts";
import { useGroupCommands } from "../useGroupCommands.tsx";
import { GroupPeopleCard } from "./GroupPeopleCard.tsx";

/** Shows the description. It is undefined until the group is loaded itself, and not only as part of other records. */
function Description({ description }: Partial<Pick<GroupEntry, "description">>) {
  const { t } = useTranslation("groups");
  return (
    <CardFrame isOpen title={t("groups:pages.info.sectionTitle.description")} status={description === undefined ? "loading" : "success"}>
      {description ? (
        <ShowMoreText>
          <MarkdownViewer text={description} />
        </ShowMoreText>
      ) : (
        <Alert severity="info">{t("groups:pages.info.infoText.noDescription")}</Alert>
      )}
    </CardFrame>
  );
}

/** Shows a group with its people and its wall. On phones the people come before the wall. */
export const GroupsInfoPage = () => (
  <RecordPage of={groups} commands={useGroupCommands()}>
    {(group) => (
      <div className="grid items-start gap-2 sm:grid-cols-[minmax(0,2fr)_minmax(0,1fr)]">
        <div className="grid min-w-0 gap-2 max-sm:contents">
          <Description {...group} />
          {group.postsEnabled && <GroupWall key={group.id} group={group} />}
        </div>
        <div className="grid min-w-0 gap-2 max-sm:contents">
          <GroupPeopleCard group={group} type="head" />
          <GroupPeopleCard group={group} type="member" />
        </div>
      </div>
    )}
  </RecordPage>
);
