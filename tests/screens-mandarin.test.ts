import { SIZES } from "./support/sizes";
import { testScreens } from "./support/testScreens";

testScreens("mandarin", Object.keys(SIZES) as (keyof typeof SIZES)[]);
