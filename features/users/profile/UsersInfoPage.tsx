/*
 * Puts together the profile page from the loaded employee, the permitted cards, the menu of
 * commands and the comments. The hooks run before the record is there, hence the optional ids;
 * until then only the header with the back button and whatever the comments drawer renders are
 * present. A failed request does not hide a record that is already available: the cards stay, with
 * a notice above them that offers a retry.
 */
import { useTranslation } from "react-i18next";
import { useAuth } from "#core/session/useAuth.ts";
import { useCommentsDrawer } from "#features/comments/public.ts";
import { ActionsMenu } from "#kit/menu/ActionsMenu.tsx";
import { GoBackButton } from "#kit/page/GoBackButton.tsx";
import { PageContainer } from "#kit/page/PageContainer.tsx";
import { PageTitleHeader } from "#kit/page/PageTitleHeader.tsx";
import { PageWrapper } from "#kit/page/PageWrapper.tsx";
import { ProfileColumns } from "#kit/person/ProfileColumns.tsx";
import { RecordIncomplete } from "#kit/section/RecordFailed.tsx";
import { useUserCommands } from "../actions/useUserCommands.tsx";
import { useUser } from "../store.ts";
import { useCanRead } from "../useCanRead.ts";
import { employeeCards } from "./cards.tsx";

export { ready } from "#kit/person/ProfileColumns.tsx";

/** Shows an employee, as far as the user may read the record. */
export function UsersInfoPage() {
  const { t } = useTranslation("users");
  const { item, hasFailed, load } = useUser();
  // Bound to this employee's id and handed to the columns together with the cards.
  const canRead = useCanRead(item?.id);
  const commandsOf = useUserCommands("page");
  const { id: ownId } = useAuth();
  // users cannot read comments about themselves
  const canHaveComments = item?.id !== ownId;
  // One hook supplies two parts: the command that opens the menu's list, and the side bar rendered
  // at the end of the page.
  const comments = useCommentsDrawer("users", item?.id, canHaveComments);
  return (
    <PageWrapper>
      <PageContainer maxWidth="2lg">
        <PageTitleHeader
          title={item?.name}
          subtitle={<GoBackButton to="/users" text={t("users:pages.info.goBackButtonTitle")} />}
          end={item && <ActionsMenu id={item.id} items={[comments.command, ...commandsOf(item)]} color="white" />}
        />
        {/* unlike a background request, this one opens an error page if the employee was deleted */}
        {item && hasFailed && <RecordIncomplete retry={() => void load({ background: false })} />}
        {item && <ProfileColumns section="users" cards={employeeCards} item={item} canRead={canRead} />}
        {comments.sideBar}
      </PageContainer>
    </PageWrapper>
  );
}
