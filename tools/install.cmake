# Programs find the content beside themselves: in the build folder by a link, installed as a copy.
file(CREATE_LINK ${CMAKE_SOURCE_DIR}/assets ${CMAKE_BINARY_DIR}/assets SYMBOLIC)

# cmake --install build/play --prefix FOLDER
install(TARGETS varlok DESTINATION lib/varlok)
install(DIRECTORY assets DESTINATION lib/varlok REGEX "/assets/(sounds|music)$" EXCLUDE)  # recipes; made/ has the sounds
install(DIRECTORY ${CMAKE_BINARY_DIR}/made DESTINATION lib/varlok)
install(DIRECTORY server DESTINATION lib/varlok PATTERN "*_test.js" EXCLUDE PATTERN testing EXCLUDE)
file(MAKE_DIRECTORY ${CMAKE_BINARY_DIR}/installed)
file(CREATE_LINK ../lib/varlok/varlok ${CMAKE_BINARY_DIR}/installed/varlok SYMBOLIC)
install(FILES ${CMAKE_BINARY_DIR}/installed/varlok DESTINATION bin)
