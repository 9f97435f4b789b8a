export * from './allIcons';
