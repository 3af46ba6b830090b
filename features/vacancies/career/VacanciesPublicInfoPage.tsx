/*
 * Shows one vacancy to visitors by the id in the URL. The career store supplies the vacancy with
 * its loading status, and the page settings tell whether there is a list to go back to. The
 * content is picked from the status and the item, inside one page frame.
 */
import { useTranslation } from "react-i18next";
import { useParams } from "react-router";
import { CardStack } from "#kit/card/CardStack.tsx";
import { DescriptionBox } from "#kit/card/DescriptionBox.tsx";
import { CardListSkeleton } from "#kit/list/CardSkeletons.tsx";
import { EmptyList } from "#kit/list/NoDataPlaceholder.tsx";
import { GoBackButton } from "#kit/page/GoBackButton.tsx";
import { PublicPage } from "#kit/page/PublicPage.tsx";
import { VacanciesPublicKeyInfoBox } from "../details/VacanciesPublicKeyInfoBox.tsx";
import { careerPath } from "./careerUrl.ts";
import { career, useCareerPage } from "./store.ts";
import { VacancyClosed } from "./VacancyClosed.tsx";

/** Public page of a vacancy. */
export function VacanciesPublicInfoPage() {
  const { t } = useTranslation("vacancies");
  const { id = "" } = useParams();
  const { company, isActive } = useCareerPage();
  const { item, status, load } = career.useItem(id);

  function renderContent() {
    // Checked before `item`, so a closed vacancy is not shown even if its data is still there.
    if (status === "gone") return <VacancyClosed hasCareerPage={isActive} />;
    // An item that is present wins over an error, so a failed reload does not replace the text.
    if (item)
      return (
        <>
          <h1 className="mt-1 mb-4 text-[20px]/7 font-bold tracking-[-0.02em] wrap-anywhere text-ink">{item.name}</h1>
          <CardStack className="gap-3">
            <DescriptionBox showsAll titleName="description" description={item.description} className="[&_.markdown]:text-base/6" />
            <VacanciesPublicKeyInfoBox item={item} />
          </CardStack>
        </>
      );
    return status === "error" ? <EmptyList isFailed onReload={load} /> : <CardListSkeleton rows={2} />;
  }
  // If the vacancy is gone, VacancyClosed has its own button to the list, so the back button is
  // left out.
  return (
    <PublicPage company={company}>
      {isActive && status !== "gone" && <GoBackButton to={careerPath} text={t("vacancies:pages.public.info.goBackButtonTitle")} />}
      {renderContent()}
    </PublicPage>
  );
}
