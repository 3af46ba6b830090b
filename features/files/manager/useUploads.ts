import { use, useCallback, useState } from "react";
import { NavigationBlockContext } from "#core/navigation/RouterRoot.tsx";
import { useFileUpload } from "../upload.ts";
import type { FilesPlace } from "./place.ts";

export type ComingFile = { file: File; place: FilesPlace };

/** Sends files one after the other to where the user was looking when choosing them, wherever they look meanwhile. */
export function useUploads(onArrived: () => unknown) {
  const { upload } = useFileUpload();
  const { block } = use(NavigationBlockContext);
  const [coming, setComing] = useState<ComingFile[]>([]);

  const send = useCallback(
    async (files: File[], place: FilesPlace) => {
      const batch = files.map((file) => ({ file, place }));
      setComing((waiting) => [...waiting, ...batch]);
      // other pages may be opened meanwhile, but a closed window would take the rest along
      const release = block();
      for (const one of batch) {
        const { result } = await upload(one.file, {
          assignment: "direct",
          mimeType: one.file.type,
          directoryId: place.directory,
          location: place.navigation,
        });
        if (result.length) await onArrived();
        setComing((waiting) => waiting.filter((other) => other !== one));
      }
      release();
    },
    [upload, onArrived, block],
  );
  return { coming, send };
}
