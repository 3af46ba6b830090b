/**
 * Reads the whole file into memory at once; a failed read rejects.
 */
export const readFileAsBytes = async (file: Blob) => new Uint8Array(await file.arrayBuffer());
