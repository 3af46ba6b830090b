/*
 * Turns uploads into file records with stored content. All metadata is read first, because that is
 * asynchronous, and a rejected upload ends the call before anything is stored. A synchronous
 * transaction then checks the storage limit, stores each content and inserts its record. If one
 * file fails, none of them remains.
 */
import { randomUUID } from "node:crypto";
import type { Id } from "#common/api.ts";
import { file, type StoredFile } from "#common/records/file.ts";
import type { OpenCall } from "../../engine/call.ts";
import { unprocessable, invalidFields } from "../../engine/httpError.ts";
import type { Upload } from "../../engine/fileStorage.ts";
import { storedSize } from "./list.ts";
import { maxPixels, pictureOf } from "./pictures.ts";
import { splitFileName } from "./splitFileName.ts";

const errorMessages = {
  noPicture: {
    en: "Only pictures can be stored here: JPEG, PNG, GIF or WebP",
    ua: "Тут можна зберігати лише зображення: JPEG, PNG, GIF або WebP",
    ru: "Здесь можно хранить только изображения: JPEG, PNG, GIF или WebP",
  },
  tooManyPixels: {
    en: "This picture is too large: at most 50 million pixels are allowed, such as 10000 × 5000",
    ua: "Це зображення завелике: дозволено щонайбільше 50 мільйонів пікселів, наприклад 10000 × 5000",
    ru: "Это изображение слишком большое: разрешено не более 50 миллионов пикселей, например 10000 × 5000",
  },
  noRoom: {
    en: "The company's storage has no room left for this. Files that are deleted from the trash make room",
    ua: "У сховищі компанії для цього вже немає місця. Його звільняють файли, видалені з кошика",
    ru: "В хранилище компании для этого уже нет места. Его освобождают файлы, удаленные из корзины",
  },
};

const unknownType = "application/octet-stream";

/** Returns the metadata of a file. The type of images is detected, and that of other files is taken from the client. */
async function readMetadata({ name, type, path }: Upload, requiresImages: boolean) {
  const picture = await pictureOf(path);
  if (requiresImages && !picture) throw invalidFields({ files: [{ message: errorMessages.noPicture }] });
  // The size comes from the header alone, so an image beyond the limit is rejected without being
  // decoded.
  if (picture && picture.width * picture.height > maxPixels) throw invalidFields({ files: [{ message: errorMessages.tooManyPixels }] });
  // Types with parameters, such as "text/plain; charset=utf-8", do not match and become the
  // unknown type.
  const mimetype = /^[\w.+-]+\/[\w.+-]+$/.test(type) ? type.toLowerCase() : unknownType;
  // The order matters: a detected picture overrides the format from the name and the type from the
  // client. A PNG sent as "photo.txt" gets the name "photo", the format "png" and the type
  // "image/png".
  return { mimetype, ...splitFileName(name), ...picture };
}

type FileTarget = Pick<StoredFile, "assignment"> & Partial<Pick<StoredFile, "location" | "directoryId" | "createdById">>;

/** Stores the uploaded files in one transaction, and returns their ids. */
export async function storeFiles(
  call: Pick<OpenCall, "service" | "tenant" | "store" | "uploads">,
  target: FileTarget,
  { requiresImages = false, ids = call.uploads.map(() => randomUUID()) }: { requiresImages?: boolean; ids?: Id[] } = {},
): Promise<Id[]> {
  const { service, tenant, store, uploads } = call;
  const metadata = await Promise.all(uploads.map((upload) => readMetadata(upload, requiresImages)));
  try {
    // Synchronous, so that concurrent uploads cannot exceed the limit.
    store.transaction(() => {
      // The sum starts with what is already stored, so the limit applies to the uploads together:
      // with 90 of 100 units used, two files of 6 are both refused.
      const newTotal = uploads.reduce((sum, upload) => sum + upload.size, storedSize(store));
      if (newTotal > service.settings.maxStorage) throw unprocessable(errorMessages.noRoom);
      for (const [index, upload] of uploads.entries()) {
        // `ids` and `metadata` are matched to the uploads by position, so given ids need the same
        // order and number as the uploads.
        const id = ids[index]!;
        const { name, size } = upload;
        // Records must never exist without their content.
        service.fileStorage.store(tenant, id, upload);
        // `originalName` keeps the name as sent, while `name` from the metadata lacks the format.
        // `target` comes last, so its values take precedence.
        store.insert(file, { id, originalName: name, size, ...metadata[index]!, ...target });
      }
    });
  } catch (error) {
    // The rollback covers only the database, so content stored before the failure has to be
    // removed separately.
    for (const id of ids) await service.fileStorage.remove(tenant, id);
    throw error;
  }
  return ids;
}
