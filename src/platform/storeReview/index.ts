export { askForLocalRating as askForRating } from './local';
