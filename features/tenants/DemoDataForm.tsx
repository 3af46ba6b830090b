/*
 * Shows a settings pane that describes the demo data and has one button in its footer. The button
 * opens DemoDataModal directly at its confirmation step, and the update itself is started there,
 * not in this form.
 */
import Alert from "@mui/material/Alert";
import Button from "@mui/material/Button";
import { useTranslation } from "react-i18next";
import { useSettings } from "#features/settings/public.ts";
import { PaneFrame } from "#features/settings/panes.ts";
import { MarkdownViewer } from "#kit/markdown/MarkdownViewer.tsx";
import { useModalManager } from "#kit/modal/ModalManagerContext.ts";
import { DemoDataModal } from "./DemoDataModal.tsx";

/**
 * Includes the namespace, so `${texts}.title` becomes "tenants:components.demoDataForm.title".
 */
const texts = "tenants:components.demoDataForm";

/** Offers demo data to the owner of a new company. */
export function DemoDataForm() {
  const { t } = useTranslation("tenants");
  // This is the status of the settings, not of the demo data update.
  const { status } = useSettings();
  const { open } = useModalManager();
  // the content of the modal sets the captions of the buttons
  const openDialog = () =>
    open({
      title: t("tenants:modals.demoData.confirm.title"),
      component: <DemoDataModal />,
      // skips the offer, which this form already shows
      data: { confirmationStep: true },
      buttons: [
        { title: "", action: "decline", variant: "outlined" },
        { title: "", action: "confirm", variant: "contained" },
      ],
    });
  // In MUI a loading button is also disabled, so the dialog cannot be opened from here until the
  // settings have finished loading.
  const button = (
    <Button variant="contained" loading={status === "loading"} onClick={openDialog} className="w-full md:w-auto">
      {t(`${texts}.buttonLabel.save`)}
    </Button>
  );
  return (
    <PaneFrame footer={button}>
      <div>
        <h2 className="text-base font-semibold text-ink">{t(`${texts}.title`)}</h2>
        <p className="mt-1">{t(`${texts}.description`)}</p>
      </div>
      <Alert severity="info">
        <MarkdownViewer text={t(`${texts}.alert`)} />
      </Alert>
    </PaneFrame>
  );
}
