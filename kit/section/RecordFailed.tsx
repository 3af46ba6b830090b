import { PartFailed } from "../feedback/PartFailed.tsx";
import { GoBackButton } from "../page/GoBackButton.tsx";
import { PageContainer } from "../page/PageContainer.tsx";
import { PageTitleHeader } from "../page/PageTitleHeader.tsx";
import { PageWrapper } from "../page/PageWrapper.tsx";

/** Stands in place of a record's page, or of its form, when the record could not be loaded. */
export const RecordFailed = ({ address, retry }: { /** Where the way back leads. */ address: string; retry: () => void }) => (
  <PageWrapper>
    <PageContainer maxWidth="2lg">
      <PageTitleHeader subtitle={<GoBackButton to={address} />} />
      <PartFailed retry={retry} />
    </PageContainer>
  </PageWrapper>
);
