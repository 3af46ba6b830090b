import { useTranslation } from "react-i18next";
import { backNavigation } from "#core/navigation/restoreScroll.ts";
import { OwnForm } from "#features/users/public.ts";
import { GoBackButton } from "#kit/page/GoBackButton.tsx";
import { PageContainer } from "#kit/page/PageContainer.tsx";
import { PageTitleHeader } from "#kit/page/PageTitleHeader.tsx";
import { PageWrapper } from "#kit/page/PageWrapper.tsx";
import { useNavigateAfterResponse } from "#kit/page/useNavigateAfterResponse.ts";
import { useProfile } from "../hooks.ts";

const path = "/profile";

/** Loads the form's code together with the page. */
export const ready = () => OwnForm.preload();

/** Edits the user's own record. */
export function ProfileEditPage() {
  const { t } = useTranslation("profile");
  const { data, status, isComplete, load, get, save } = useProfile();
  const navigate = useNavigateAfterResponse();

  async function submit({ languages, ...body }: Record<string, unknown>, baseVersion?: string) {
    // requests for employees name the languages differently
    const values = languages === undefined ? body : { ...body, languageRanges: languages };
    // `save` rejects after an error, so that the form stays open
    const saved = await save(values, baseVersion);
    // the response already contains everything that the profile shows
    await navigate(path, { replace: true, state: { dontLoad: true, ...backNavigation } });
    return saved;
  }
  return (
    <PageWrapper className="overflow-x-clip">
      <PageContainer maxWidth="2lg">
        <PageTitleHeader title={data?.name} subtitle={<GoBackButton to={path} text={t("profile:pages.edit.buttons.backToProfile")} />} />
        <OwnForm
          item={isComplete ? data : null}
          status={status}
          load={load}
          records={{ load: () => load(), get }}
          save={submit}
          url={path}
        />
      </PageContainer>
    </PageWrapper>
  );
}
