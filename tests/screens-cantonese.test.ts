import { testScreens } from "./support/testScreens";

testScreens("cantonese");
