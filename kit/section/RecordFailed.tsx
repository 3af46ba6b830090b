import { useTranslation } from "react-i18next";
import { LoadErrorMessage } from "../feedback/LoadErrorMessage.tsx";
import { GoBackButton } from "../page/GoBackButton.tsx";
import { PageContainer } from "../page/PageContainer.tsx";
import { PageTitleHeader } from "../page/PageTitleHeader.tsx";
import { PageWrapper } from "../page/PageWrapper.tsx";

/** Shown in place of a page or a form whose record could not be loaded. */
export const RecordFailed = ({ url, retry }: { /** URL of the back link. */ url: string; retry: () => void }) => (
  <PageWrapper>
    <PageContainer maxWidth="2lg">
      <PageTitleHeader subtitle={<GoBackButton to={url} />} />
      <LoadErrorMessage retry={retry} />
    </PageContainer>
  </PageWrapper>
);

/** Shown above a record that could not be loaded completely, since missing parts would look empty. */
export function RecordIncomplete({ retry }: { retry: () => void }) {
  const { t } = useTranslation("core");
  return (
    <div className="mb-2 flex-none">
      <LoadErrorMessage retry={retry}>{t("core:components.loadFailed.record")}</LoadErrorMessage>
    </div>
  );
}
