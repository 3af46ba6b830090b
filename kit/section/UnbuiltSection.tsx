import { useTranslation } from "react-i18next";
import { PageContainer } from "../page/PageContainer.tsx";
import { PageWrapper } from "../page/PageWrapper.tsx";

/** Stands at an address whose page is still to come. The title is a text of the feature, such as "levels:navMenu.levels". */
export function UnbuiltSection({ title }: { title: string }) {
  const { t } = useTranslation(["core", title.split(":")[0]!]);
  return (
    <PageWrapper>
      <PageContainer maxWidth="2lg">
        <h1 className="text-[20px]/[28px] font-semibold tracking-[-0.02em] text-ink">{t(title)}</h1>
        <p className="mt-2 text-muted">{t("core:pages.unbuilt.message")}</p>
      </PageContainer>
    </PageWrapper>
  );
}
