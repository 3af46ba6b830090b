import { useTranslation } from "react-i18next";
import { GoBackButton } from "#kit/page/GoBackButton.tsx";
import { PageContainer } from "#kit/page/PageContainer.tsx";
import { PageTitleHeader } from "#kit/page/PageTitleHeader.tsx";
import { PageWrapper } from "#kit/page/PageWrapper.tsx";
import { ProfileColumns } from "#kit/person/ProfileColumns.tsx";
import { UsersActionMenu } from "../actions/UsersActionMenu.tsx";
import { useUser } from "../store.ts";
import { useMayRead } from "../useMayRead.ts";
import { employeePieces } from "./pieces.tsx";

export { ready } from "#kit/person/ProfileColumns.tsx";

/** All that the viewer may know of an employee. */
export function UsersInfoPage() {
  const { t } = useTranslation("users");
  const { item } = useUser();
  const mayRead = useMayRead(item?.id ?? "");
  return (
    <PageWrapper>
      <PageContainer maxWidth="2lg">
        <PageTitleHeader
          title={item?.name}
          subtitle={<GoBackButton to="/users" text={t("users:pages.info.goBackButtonTitle")} />}
          end={item && <UsersActionMenu item={item} />}
        />
        {item && <ProfileColumns section="users" pieces={employeePieces} item={item} mayRead={mayRead} />}
      </PageContainer>
    </PageWrapper>
  );
}
