/*
 * Tells a visitor that the vacancy is closed and, if the career page is active, offers a button to
 * the other vacancies. VacanciesPublicInfoPage renders it for the status `gone` and passes on
 * whether that page is active.
 */
import { Briefcase20Regular } from "@fluentui/react-icons";
import Button from "@mui/material/Button";
import { useTranslation } from "react-i18next";
import { Link } from "react-router";
import { EmptyStateBox } from "#kit/page/EmptyStateBox.tsx";
import { careerPath } from "./careerUrl.ts";

/**
 * Common start of the translation keys below, such as `vacancies:pages.public.gone.title`.
 */
const texts = "vacancies:pages.public.gone";

/** Shown when a link opens a vacancy that is no longer published. */
export function VacancyClosed({ hasCareerPage }: { hasCareerPage: boolean }) {
  const { t } = useTranslation("vacancies");
  return (
    <EmptyStateBox icon={<Briefcase20Regular />} className="py-10 text-base">
      <h1 className="text-[20px]/7 font-bold tracking-[-0.02em] text-balance text-ink">{t(`${texts}.title`)}</h1>
      <p className="text-balance">{t(`${texts}.text`)}</p>
      {hasCareerPage && (
        <Button component={Link} to={careerPath} variant="contained" size="large" className="mt-3">
          {t(`${texts}.others`)}
        </Button>
      )}
    </EmptyStateBox>
  );
}
