export type Area = { x: number; y: number; width: number; height: number };

/** More than some browsers can draw at once. */
const most = 4096;

/** Cuts an area out of a picture, as a JPEG file under the name of the chosen one. */
export async function cropImageToJpeg(address: string, area: Area, name = "image.jpg"): Promise<File | undefined> {
  // a canvas with a picture of another origin could not be read otherwise
  const image = Object.assign(new Image(), { crossOrigin: "anonymous", src: address });
  await image.decode();
  const canvas = document.createElement("canvas");
  const scale = Math.min(1, most / area.width);
  canvas.width = Math.round(area.width * scale);
  canvas.height = Math.round(area.height * scale);
  const context = canvas.getContext("2d");
  if (!context) return undefined;
  // what is clear in the picture would turn black
  context.fillStyle = "#fff";
  context.fillRect(0, 0, canvas.width, canvas.height);
  context.drawImage(image, area.x, area.y, area.width, area.height, 0, 0, canvas.width, canvas.height);
  const content = await new Promise<Blob | null>((done) => canvas.toBlob(done, "image/jpeg"));
  return content ? new File([content], name, { type: "image/jpeg" }) : undefined;
}
