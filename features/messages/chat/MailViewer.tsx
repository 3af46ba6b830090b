import { useTranslation } from "react-i18next";

/** A whole letter as it came. Nothing in it runs, and it reaches nothing around it. */
export function MailViewer({ raw }: { raw: string }) {
  const { t } = useTranslation("messages");
  return (
    <div className="bg-white p-1">
      <iframe title={t("messages:modals.viewRaw.frame")} sandbox="" srcDoc={raw} className="h-[80dvh] w-full border-0" />
    </div>
  );
}
