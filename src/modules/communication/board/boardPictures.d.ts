/** An SVG text for each picture; scripts/board-plugin.mjs draws them. */
declare module "virtual:board-pictures" {
  const pictures: Readonly<Record<import("../../../../pictures/board").BoardPicture, string>>;
  export default pictures;
}
