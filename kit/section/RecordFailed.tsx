import { useTranslation } from "react-i18next";
import { LoadErrorMessage } from "../feedback/PartFailed.tsx";
import { GoBackButton } from "../page/GoBackButton.tsx";
import { PageContainer } from "../page/PageContainer.tsx";
import { PageTitleHeader } from "../page/PageTitleHeader.tsx";
import { PageWrapper } from "../page/PageWrapper.tsx";

/** Stands in place of a record's page, or of its form, when the record could not be loaded. */
export const RecordFailed = ({ address, retry }: { /** Where the way back leads. */ address: string; retry: () => void }) => (
  <PageWrapper>
    <PageContainer maxWidth="2lg">
      <PageTitleHeader subtitle={<GoBackButton to={address} />} />
      <LoadErrorMessage retry={retry} />
    </PageContainer>
  </PageWrapper>
);

/** Stands above what is known of a record, where the rest could not be loaded: what is missing would pass for empty. */
export function RecordIncomplete({ retry }: { retry: () => void }) {
  const { t } = useTranslation("core");
  return (
    <div className="mb-2 flex-none">
      <LoadErrorMessage retry={retry}>{t("core:components.loadFailed.record")}</LoadErrorMessage>
    </div>
  );
}
