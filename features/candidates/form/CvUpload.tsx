/*
 * Takes one CV file from a hidden input, uploads it, has it parsed and hands file and contents to
 * the form. While this runs, a spinner replaces the button and the surrounding form is locked. The
 * parsed candidate has three outcomes that must stay distinct: an object, null for a file without
 * text, and undefined for a failure, which leaves the form unfilled.
 */
import { DocumentArrowUpRegular } from "@fluentui/react-icons";
import IconButton from "@mui/material/IconButton";
import { useEffect, useRef, useState, type ChangeEvent } from "react";
import { useTranslation } from "react-i18next";
import { useFileUpload, type AttachedFile } from "#features/files/public.ts";
import { useLoadCvQuota, useCvQuota } from "#features/tenants/public.ts";
import { useSnackbarInitiator } from "#kit/feedback/SnackbarHost.tsx";
import { Spinner } from "#kit/feedback/Spinner.tsx";
import { lockForm } from "#kit/form/lockForm.ts";
import { DescriptionTooltip } from "#kit/list/DescriptionTooltip.tsx";
import { PageTools } from "#kit/page/PageTools.tsx";
import { useCandidateRequests } from "../requests.ts";
import type { CandidateEntry } from "../store.ts";

/**
 * Joined with commas, as the accept attribute expects.
 */
const types = ["application/pdf", "application/vnd.openxmlformats-officedocument.wordprocessingml.document", "application/msword"].join();
const texts = "candidates:components.createPageOptions.tooltip";

/** Uploads a CV and passes its contents to the form. The button shows how many scans the company has left. */
export function CvUpload({ onRead }: { onRead: (file: AttachedFile, candidate: CandidateEntry | null) => void }) {
  const { t } = useTranslation(["candidates", "files"]);
  const { show } = useSnackbarInitiator();
  const { upload } = useFileUpload();
  const { parseCv } = useCandidateRequests();
  const [scansLeft, loadScans] = [useCvQuota(), useLoadCvQuota()];
  const input = useRef<HTMLInputElement>(null);
  const [isReading, setReading] = useState(false);
  // The void operator makes the effect return undefined; React would otherwise take the returned
  // promise for a cleanup function.
  useEffect(() => void loadScans(), [loadScans]);

  async function readCv({ target }: ChangeEvent<HTMLInputElement>) {
    // The file has to be taken out first, because resetting the input's value also empties its
    // file list.
    const [file] = target.files ?? [];
    // allows the same file to be selected again
    target.value = "";
    // No file is present if the picker was closed without a choice; nothing has been locked yet at
    // this point.
    if (!file) return;
    setReading(true);
    // submitting waits until the CV is read; the message appears if the user submits meanwhile
    const release = lockForm(target.form, () => show({ title: t("files:components.uploadField.savedLater") }));
    const { entities, result } = await upload(file, { assignment: "file", mimeType: file.type, entityType: "candidates" });
    // An empty result leaves id undefined, which skips parsing and counts as a failure.
    const [id] = result;
    // null if the file contains no text, undefined after a failure
    const candidate = id ? await parseCv(id) : undefined;
    const isComplete = candidate !== undefined;
    // A null candidate passes too, so a file without text is still attached. The assertions on id
    // rely on the line above: without an id, candidate is undefined and this branch is not taken.
    if (isComplete) onRead(entities.file![id!]!, candidate);
    if (candidate === null) show({ title: t(`${texts}.attached`), message: t(`${texts}.noText`) }, "warning");
    setReading(false);
    // The lock is told whether reading succeeded. The call is optional because lockForm may return
    // no release function.
    release?.(isComplete);
  }
  // A quota of 0 and one not loaded yet look alike: both show the "noScans" label and disable the
  // button.
  const label = t(`${texts}.${scansLeft ? "extractCv" : "noScans"}`);
  // The span around the button keeps its tooltip working, as a disabled button fires no pointer
  // events. The input stays mounted while the spinner is shown, and its place outside PageTools is
  // independent of where the tools appear.
  return (
    <>
      <PageTools>
        <DescriptionTooltip title={t(`${texts}.parsing`)}>
          <span className="px-1 text-muted tabular-nums">{scansLeft}</span>
        </DescriptionTooltip>
        {isReading ? (
          <Spinner size={20} className="m-1.5" />
        ) : (
          <DescriptionTooltip title={label}>
            <span>
              <IconButton aria-label={label} disabled={!scansLeft} onClick={() => input.current!.click()}>
                <DocumentArrowUpRegular fontSize={20} />
              </IconButton>
            </span>
          </DescriptionTooltip>
        )}
      </PageTools>
      <input ref={input} type="file" hidden accept={types} aria-label={label} onChange={readCv} />
    </>
  );
}
