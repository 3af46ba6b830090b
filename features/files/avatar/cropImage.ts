export type Area = { x: number; y: number; width: number; height: number };

/** Maximum width in pixels; some browsers cannot draw larger canvases. */
const maxSize = 4096;

/** Crops a picture to a JPEG file with the name of the original. */
export async function cropImageToJpeg(url: string, area: Area, name = "image.jpg"): Promise<File | undefined> {
  // without CORS, a canvas with a picture of another origin cannot be read
  const image = Object.assign(new Image(), { crossOrigin: "anonymous", src: url });
  await image.decode();
  const canvas = document.createElement("canvas");
  const scale = Math.min(1, maxSize / area.width);
  canvas.width = Math.round(area.width * scale);
  canvas.height = Math.round(area.height * scale);
  const context = canvas.getContext("2d");
  if (!context) return undefined;
  // transparent areas would become black
  context.fillStyle = "#fff";
  context.fillRect(0, 0, canvas.width, canvas.height);
  context.drawImage(image, area.x, area.y, area.width, area.height, 0, 0, canvas.width, canvas.height);
  const content = await new Promise<Blob | null>((done) => canvas.toBlob(done, "image/jpeg"));
  return content ? new File([content], name, { type: "image/jpeg" }) : undefined;
}
