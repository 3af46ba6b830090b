/*
 * Renders a vacancy from its public properties, for a user who works inside the application. The
 * stored item is first reduced by publicView, and the boxes receive the reduced copy. Publication
 * status is not consulted.
 */
import Tab from "@mui/material/Tab";
import Tabs from "@mui/material/Tabs";
import { useTranslation } from "react-i18next";
import { publicProperties } from "#common/records/vacancy.ts";
import { CardStack } from "#kit/card/CardStack.tsx";
import { DescriptionBox } from "#kit/card/DescriptionBox.tsx";
import { GoBackButton } from "#kit/page/GoBackButton.tsx";
import { PageContainer } from "#kit/page/PageContainer.tsx";
import { PageTitleHeader } from "#kit/page/PageTitleHeader.tsx";
import { PageWrapper } from "#kit/page/PageWrapper.tsx";
import { VacanciesPublicKeyInfoBox } from "../details/VacanciesPublicKeyInfoBox.tsx";
import { vacancies, type VacancyEntry } from "../store.ts";

/** Returns only the public properties of a vacancy. */
function publicView(vacancy: VacancyEntry): Partial<VacancyEntry> {
  const publicNames = publicProperties(vacancy);
  // Properties that are not listed are absent from the result, hence the Partial type. If the
  // names were description and city, a note would be dropped. The stored vacancy stays unchanged.
  return Object.fromEntries(Object.entries(vacancy).filter(([property]) => publicNames.includes(property)));
}

/** Shows a vacancy as it looks on the career site, even if it is not published. */
export function VacanciesPreviewPage() {
  const { t } = useTranslation("vacancies");
  const { item } = vacancies.hooks.useItem();
  // Undefined until the item is there, and then just the header is shown. Pass this copy to the
  // boxes below and not item, or internal fields could appear in the preview.
  const publicVacancy = item && publicView(item);
  return (
    <PageWrapper>
      <PageContainer maxWidth="2lg">
        <PageTitleHeader
          title={t("vacancies:pages.preview.title")}
          subtitle={<GoBackButton text={t("vacancies:pages.preview.buttons.backToVacancy")} />}
        />
        {publicVacancy && (
          <CardStack>
            <Tabs value="publication">
              <Tab value="publication" label={t("vacancies:pages.preview.tabs.publication")} />
            </Tabs>
            <DescriptionBox showsAll description={publicVacancy.description} titleName="description" />
            <VacanciesPublicKeyInfoBox item={publicVacancy} />
          </CardStack>
        )}
      </PageContainer>
    </PageWrapper>
  );
}
