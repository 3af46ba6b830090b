/*
 * Puts the company map on a page of its own, under a header that leads back to the list of
 * employees. The map fills its parent, so the box around it takes the height that the header
 * leaves.
 */
import { useTranslation } from "react-i18next";
import { usePageName } from "#core/navigation/usePageTitle.ts";
import { GoBackButton } from "#kit/page/GoBackButton.tsx";
import { PageContainer } from "#kit/page/PageContainer.tsx";
import { PageTitleHeader } from "#kit/page/PageTitleHeader.tsx";
import { PageWrapper } from "#kit/page/PageWrapper.tsx";
import { UsersDepartmentsTree } from "./UsersDepartmentsTree.tsx";

export function UsersCompanyMapPage() {
  const { t } = useTranslation("users");
  const title = t("users:pages.usersDepartmentsTree.title");
  // The page name and the visible header share one title, so they can't differ.
  usePageName(title);
  return (
    <PageWrapper fullHeight="fixed">
      <PageContainer fullHeight>
        <PageTitleHeader title={title} subtitle={<GoBackButton to="/users" text={t("users:pages.info.goBackButtonTitle")} />} />
        <div className="-mx-(--frame) -mb-(--frame) min-h-0 flex-1 border-t border-line">
          <UsersDepartmentsTree />
        </div>
      </PageContainer>
    </PageWrapper>
  );
}
