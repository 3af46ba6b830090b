import { createSlice, type PayloadAction } from "@reduxjs/toolkit";
import { use, useCallback, useEffect, useRef, type RefObject } from "react";
import { useTranslation } from "react-i18next";
import { NavigationBlockContext } from "#core/navigation/RouterRoot.tsx";
import { clear } from "#core/state/coreSlice.ts";
import { useAppSelector, useAppStore } from "#core/state/hooks.ts";
import { addToStore, sliceReader } from "#core/state/stores.ts";
import { useSnackbarInitiator } from "#kit/feedback/SnackbarHost.tsx";
import { newId } from "#core/lib/newId.ts";
import { formatByteSize } from "../fileTypes.ts";
import { useFileUpload } from "../upload.ts";
import type { FilesLocation } from "./location.ts";

export type UploadingFile = {
  id: string;
  name: string;
  location: FilesLocation;
  /** Whether it is the first of the files selected together. */
  isFirst: boolean;
  /** Whether it is uploaded and the list is about to show it. */
  isStored?: boolean;
};

/** Current uploads. They continue when the user leaves the page, and are shown again when they return. */
const slice = createSlice({
  name: "files/uploads",
  initialState: [] as UploadingFile[],
  reducers: {
    addUploads: (state, { payload }: PayloadAction<UploadingFile[]>) => void state.push(...payload),
    markStored(state, { payload }: PayloadAction<string>) {
      const found = state.find(({ id }) => id === payload);
      if (found) found.isStored = true;
    },
    removeUploads: (state, { payload }: PayloadAction<string[]>) => state.filter(({ id }) => !payload.includes(id)),
  },
  extraReducers: (builder) => void builder.addCase(clear, () => []),
});
addToStore({ key: "files.uploads", reducer: slice.reducer });
const readUploads = sliceReader<UploadingFile[]>("files.uploads");
const none: UploadingFile[] = [];

/** Uploads files one by one to the location where they were selected. */
export function useUploads(reloadList: () => unknown, maxSizeRef: RefObject<number | undefined>) {
  const { t } = useTranslation("files");
  const { show } = useSnackbarInitiator();
  const { upload } = useFileUpload();
  const { block } = use(NavigationBlockContext);
  const { dispatch, getState } = useAppStore();
  const uploadingFiles = useAppSelector((state) => readUploads(state) ?? none);
  const isReloading = useRef(false);

  // the list is reloaded once for several files, without delaying the next upload
  useEffect(() => {
    const storedIds = uploadingFiles.filter(({ isStored }) => isStored).map(({ id }) => id);
    if (!storedIds.length || isReloading.current) return;
    isReloading.current = true;
    void Promise.resolve(reloadList()).then(() => {
      isReloading.current = false;
      dispatch(slice.actions.removeUploads(storedIds));
    });
  }, [uploadingFiles, reloadList, dispatch]);

  const send = useCallback(
    async (selected: File[], location: FilesLocation) => {
      const maxSize = maxSizeRef.current ?? Infinity;
      const message = t("files:components.uploadField.tooLarge", { size: formatByteSize(maxSize) });
      for (const { name } of selected.filter(({ size }) => size > maxSize)) show({ title: name, message }, "error");
      const files = selected.filter(({ size }) => size <= maxSize);
      const batch = files.map((file, index) => ({ id: newId(), name: file.name, location, isFirst: index === 0 }));
      dispatch(slice.actions.addUploads(batch));
      // closing the window would cancel the remaining uploads
      const release = block();
      for (const [index, { id }] of batch.entries()) {
        // uploads stop when the user signs out, so that they do not continue in the next user's name
        if (!readUploads(getState())?.some((one) => one.id === id)) break;
        const file = files[index]!;
        const target = { assignment: "direct", directoryId: location.folderId, location: location.section } as const;
        const { result } = await upload(file, { ...target, mimeType: file.type }, { retriesOnline: true });
        dispatch(result.length ? slice.actions.markStored(id) : slice.actions.removeUploads([id]));
      }
      release();
    },
    [upload, block, dispatch, getState, maxSizeRef, show, t],
  );
  return { uploadingFiles, send };
}
